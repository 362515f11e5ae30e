namespace Kettlorum.Game.Bot;

/// <summary>
/// The cooks who duel against the player and compete in the rankings. Each cafe has ten of them, listed in
/// content/neighbours.json.
/// </summary>
public static class Neighbours
{
    /// <param name="Id">Starts at 1. It's saved, so it must never change.</param>
    /// <param name="Look">
    /// The names of the clothes. For any kind of clothing that isn't listed, the cook wears the plain one.
    /// </param>
    /// <param name="Strength">The strength in the first season, from 0 to 100.</param>
    /// <param name="Best">The strength that the cook approaches over the seasons.</param>
    /// <param name="Habit">The id of the <see cref="Neighbours.Habit"/> that describes how the cook plays.</param>
    /// <param name="Says">
    /// The id of the text that the cook says before a duel. If it's null, the text of the habit is used.
    /// </param>
    public sealed record Cook(
        int Id,
        string Name,
        GenderId Gender,
        string[] Look,
        int Strength,
        int Best,
        string Habit,
        string? Says = null,
        string Dance = "dance_hop"
    )
    {
        /// <summary>
        /// The cook's strength after some seasons. Each season closes a tenth of the gap to <see cref="Best"/>.
        /// </summary>
        /// <param name="seasons">How many seasons have passed since the first.</param>
        public float StrengthAfter(double seasons) =>
            (float)(Best - (Best - Strength) * Math.Pow(.9, Math.Max(0, seasons)));

        /// <summary>The cook's clothes, in the form in which records and rankings store them.</summary>
        public OutfitsStorage CreateOutfit()
        {
            var look = new OutfitsStorage { dance_ids = [$"{DanceManager.DanceId.Dance}"], dance_selections = [Dance] };
            look.StoreGender(Gender);
            foreach (var kind in OutfitManager.SlotsOf(Gender))
            {
                var items = OutfitManager.instance.GetItem(kind)!;
                look.outfit_ids.Add($"{kind}");
                look.outfit_selections.Add(
                    Array.Find(Look, name => items.GetSelection(name) is not null) ?? items.banned_version_name
                );
            }
            return look;
        }
    }

    /// <summary>
    /// A style of play. The weights and <paramref name="AverageActionDuration"/> replace the bot's own values. All
    /// other values are factors by which the values of the bot's difficulty are multiplied.
    /// </summary>
    /// <param name="Text">The id of the text that describes the habit.</param>
    public sealed record Habit(
        string Id,
        string Text,
        float? ProximityWeight = null,
        float? UrgencyWeight = null,
        float? EmpowerWeight = null,
        float? AverageActionDuration = null,
        float ReactionTime = 1,
        float OrderReadingTime = 1,
        float ChanceToRestock = 1,
        float ProductEmpowers = 1,
        float MachineUpgrades = 1,
        float SkillUpgrades = 1,
        float TryPowerUpCooldown = 1,
        float PowerupSlots = 1
    );

    sealed record Table(Habit[] Habits, OrderedDictionary<StageId, Cook[]> People);

    static readonly PerGame<Table> table = new(static () => Content.Table<Table>("neighbours.json"));

    static OrderedDictionary<StageId, Cook[]> People => table.Value.People;

    public static IReadOnlyList<Habit> Habits => table.Value.Habits;
    public static IEnumerable<Cook> All => People.Values.SelectMany(static cooks => cooks);

    public static IEnumerable<StageId> Homes => People.Keys;

    public static bool HasHome(StageId cafe) => People.ContainsKey(cafe);

    public static Cook? Find(int id) => All.FirstOrDefault(cook => cook.Id == id);

    public static IReadOnlyList<Cook> GetCooks(StageId cafe) => People[cafe];

    /// <summary>
    /// The cooks who take part in a cafe's duels: all cooks from that cafe, and one visitor from each other cafe. The
    /// visitors change every season.
    /// </summary>
    public static IEnumerable<Cook> DuelingIn(StageId cafe, int season)
    {
        var cafeIndex = People.IndexOf(cafe);
        return GetCooks(cafe)
            .Concat(
                from other in People.Values.Index()
                where other.Index != cafeIndex
                select other.Item[(3 * other.Index + 7 * cafeIndex + season) % other.Item.Length]
            );
    }
}
