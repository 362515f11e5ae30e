namespace Kettlorum.Game.Bot;

/// <summary>The cooks of the town, ten at home in each cafe: content/neighbours.json.</summary>
public static class Neighbours
{
    /// <param name="Id">From 1, the same for ever.</param>
    /// <param name="Look">What he wears, by name. Of all other kinds he has the plain ones.</param>
    /// <param name="Strength">From 0 to 100, in the first season.</param>
    /// <param name="Best">Where it leads to.</param>
    /// <param name="Habit">How he plays.</param>
    /// <param name="Says">The text of what he says, if he says anything.</param>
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
        /// <summary>Each season he comes a tenth nearer to his best.</summary>
        /// <param name="seasons">Since the first.</param>
        public float StrengthAfter(double seasons) =>
            (float)(Best - (Best - Strength) * Math.Pow(.9, Math.Max(0, seasons)));

        /// <summary>What he wears, for everybody to see.</summary>
        public OutfitsStorage Wear()
        {
            var look = new OutfitsStorage { dance_ids = [$"{DanceManager.DanceId.Dance}"], dance_selections = [Dance] };
            look.StoreGender(Gender);
            foreach (var kind in OutfitManager.SlotsOf(Gender))
            {
                var closet = OutfitManager.instance.GetItem(kind)!;
                look.outfit_ids.Add($"{kind}");
                look.outfit_selections.Add(
                    Array.Find(Look, name => closet.GetSelection(name) is not null) ?? closet.banned_version_name
                );
            }
            return look;
        }
    }

    /// <summary>What makes somebody play in his own way. Weights take the place of a bot's; all else multiplies what the bot has.</summary>
    /// <param name="Text">Tells it.</param>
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

    static readonly PerGame<Cook?> rival = new(static () => null);

    /// <summary>
    /// Whom the town has sent to the duel that was asked for last. The server only answers a bot's number; who that is, the game finds here. Null
    /// when it is nobody from the town.
    /// </summary>
    public static Cook? Rival
    {
        get => rival.Value;
        set => rival.Value = value;
    }

    static OrderedDictionary<StageId, Cook[]> People => table.Value.People;

    public static IReadOnlyList<Habit> Habits => table.Value.Habits;
    public static IEnumerable<Cook> All => People.Values.SelectMany(static home => home);

    public static IEnumerable<StageId> Homes => People.Keys;

    public static bool HasHome(StageId cafe) => People.ContainsKey(cafe);

    public static IReadOnlyList<Cook> At(StageId cafe) => People[cafe];

    /// <summary>Who duels in a cafe: those at home there, and one guest from each other cafe. The guests change with the seasons.</summary>
    public static IEnumerable<Cook> DuelingIn(StageId cafe, int season)
    {
        var here = People.IndexOf(cafe);
        return At(cafe)
            .Concat(
                from home in People.Values.Index()
                where home.Index != here
                select home.Item[(3 * home.Index + 7 * here + season) % home.Item.Length]
            );
    }
}
