namespace Kettlorum.Game.Shop;

/// <summary>One property of a machine: its current value, and what the next level would add.</summary>
public sealed class ShopBoxUpgradeStat : Component
{
    /// <param name="name">The text id of the property's name.</param>
    /// <param name="levels">
    /// The value at each level. Level 0 means that the player doesn't have the machine, so it doesn't count.
    /// </param>
    public sealed class ShopItemUpgradeStatDTO(string name, SpotDTO spot, IReadOnlyList<float> levels)
    {
        readonly string name_identifier = name;

        public string Name => name_identifier;

        /// <summary>How much of the property's possible improvement the machine already has, from 0 to 1.</summary>
        public float value_current { get; } =
            GetUniqueLenght(1, spot.GetLevel(), levels) / GetUniqueLenght(1, spot.levels.Count - 1, levels);

        /// <summary>
        /// How much of the property's possible improvement the machine will have after the upgrade, from 0 to 1.
        /// </summary>
        public float value_upgrade { get; } =
            GetUniqueLenght(1, spot.GetLevel() + 1, levels) / GetUniqueLenght(1, spot.levels.Count - 1, levels);

        /// <summary>The value after the upgrade, as text. At the highest level, it's the current value.</summary>
        public string value_lit = "";

        /// <summary>The value before the upgrade, as text. Empty if there was none.</summary>
        public string value_lit_prev = "";

        /// <summary>
        /// Counts how many different values the property has between two levels. A level that doesn't change the value
        /// isn't counted.
        /// </summary>
        public static float GetUniqueLenght(int from, int to, IReadOnlyList<float> arr)
        {
            var last = -1f;
            var count = 0;
            for (var i = Math.Min(from, arr.Count - 1); i <= Math.Min(to, arr.Count - 1); i++)
            {
                if (arr[i] == last)
                    continue;
                last = arr[i];
                count++;
            }
            return count;
        }
    }

    static readonly Dictionary<string, string> icons = new()
    {
        ["stat_prod_speed"] = "lightning",
        ["stat_capacity"] = "portion",
        ["stat_money_per_time"] = "coin",
        ["stat_gem_chance"] = "gem",
        ["stat_supply_chance"] = "ingredients",
        ["stat_success_rate"] = Pieces.Kit + "check",
        ["stat_seats"] = "customer",
    };

    const float Icon = 28;
    const float Gap = 8;
    const float LetterSize = 18;

    readonly Sprite icon;
    readonly Bar bar;
    readonly Label txt_name;
    readonly Label txt_lit;
    readonly Label txt_lit_current;
    readonly Label txt_lit_upgrade;
    readonly SceneObject arrow_obj;

    /// <summary>
    /// Builds the icon, the name and the bar. The values are above the right end of the bar: either one, or two with an
    /// arrow between them.
    /// </summary>
    internal ShopBoxUpgradeStat(SceneObject parent, float width)
    {
        var left = -width / 2;
        var right = width / 2;
        icon = parent.Picture("lightning", Icon, left + Icon / 2).GetRequired<Sprite>();
        txt_name = parent.Read("", LetterSize, left + Icon + Gap, 13, align: 0);
        var values = parent.Line(6);
        values.Pivot = new(1, .5f);
        values.Position = new(right, 13);
        txt_lit = values.Read("", LetterSize);
        txt_lit_current = values.Read("", LetterSize);
        arrow_obj = values.Picture("arrow", 20);
        txt_lit_upgrade = values.Read("", LetterSize);
        var place = parent.AddChild("bar");
        place.Position = new((Icon + Gap) / 2, -11);
        bar = place.Add(new Bar(place, BarKind.Butter, width - Icon - Gap, 22, showsGain: true));
    }

    public void SetData(ShopItemUpgradeStatDTO stat)
    {
        ShowValues(isChange: false);
        txt_lit.Text = stat.value_lit;
        Fill(stat);
    }

    /// <summary>Shows the values before and after the upgrade, or only one if nothing changes.</summary>
    public void SetDataPrev(ShopItemUpgradeStatDTO stat)
    {
        if (stat.value_lit_prev == "" || stat.value_lit_prev == stat.value_lit)
        {
            SetData(stat);
            return;
        }
        ShowValues(isChange: true);
        txt_lit_current.Text = stat.value_lit_prev;
        txt_lit_upgrade.Text = stat.value_lit;
        Fill(stat);
    }

    /// <summary>Animates the bar to its value after the upgrade.</summary>
    internal void Grow(ShopItemUpgradeStatDTO stat) => bar.RunTo(stat.value_upgrade).Delay(.3f);

    void ShowValues(bool isChange)
    {
        txt_lit.Object.Active = !isChange;
        txt_lit_current.Object.Active = arrow_obj.Active = txt_lit_upgrade.Object.Active = isChange;
    }

    void Fill(ShopItemUpgradeStatDTO stat)
    {
        icon.Show(Pieces.ArtOf(icons[stat.Name]));
        txt_name.Text = LocalizationManager.instance.GetText(stat.Name);
        bar.Share = stat.value_current;
        bar.Gain = stat.value_upgrade - stat.value_current;
    }
}
