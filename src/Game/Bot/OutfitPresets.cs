using static Kettlorum.Game.Appearance.OutfitManager;

namespace Kettlorum.Game.Bot;

/// <summary>Ready-made outfits for cooks who own no clothes, from content/outfit_presets.json.</summary>
public sealed class OutfitPresets
{
    public List<Preset> presets = [];

    /// <summary>
    /// Lists of indexes into <see cref="presets"/>, separated by commas. The first list is for cooks on a podium, and
    /// the others are for the bots, one for each difficulty.
    /// </summary>
    public List<string> ai_presets = [];

    static readonly PerGame<OutfitPresets> shared = new(static () =>
        Content.Read<OutfitPresets>("outfit_presets.json")
    );

    public static OutfitPresets Shared => shared.Value;

    /// <summary>
    /// Chooses a random outfit. The same seed always gives the same one. Returns null if there are no presets.
    /// </summary>
    /// <param name="difficulty">
    /// The index of a list in <see cref="ai_presets"/>. If it's out of range, the nearest list is used.
    /// </param>
    public Preset? GetRandom(int seed, int difficulty)
    {
        if (presets.Count == 0)
            return null;
        var g = new Random(seed);
        var chain = new ChainInt(ai_presets[Math.Clamp(difficulty, 0, ai_presets.Count - 1)]);
        var preset = presets[chain.GetValue(g.Next(chain.Count), 0)];
        preset.RandomizeSkinEyes(g);
        preset.RandomizeDance(g);
        return preset;
    }

    public sealed class Preset
    {
        public GenderId gender;

        /// <summary>
        /// The name of the piece for each kind of clothing. For any other kind, the plain piece is worn.
        /// </summary>
        public Dictionary<OutfitId, string> wear = [];

        /// <summary>
        /// The skin and eyes that were last chosen at random. They are used if <see cref="wear"/> doesn't specify any.
        /// </summary>
        readonly Dictionary<OutfitId, string> randomPieces = new()
        {
            [OutfitId.Skin_Boy] = "skin_boy_01",
            [OutfitId.Eyes_Boy] = "eyes_boy_01",
            [OutfitId.Skin_Girl] = "skin_girl_01",
            [OutfitId.Eyes_Girl] = "eyes_girl_01",
        };

        public string dance { get; private set; } = "";

        /// <summary>Creates a preset from clothes that have already been chosen.</summary>
        internal static Preset Of(OutfitsStorage look)
        {
            var preset = new Preset { gender = look.GetGender(), dance = look.dance_selections[0] };
            foreach (var (kind, name) in look.GetOutfitSelection())
                preset.SetPiece(Enum.Parse<OutfitId>(kind), name);
            return preset;
        }

        public void SetPiece(OutfitId outfitId, string piece) => wear[outfitId] = piece;

        internal void RandomizeSkinEyes(Random g)
        {
            foreach (
                var kind in (ReadOnlySpan<OutfitId>)
                    [OutfitId.Skin_Boy, OutfitId.Skin_Girl, OutfitId.Eyes_Boy, OutfitId.Eyes_Girl]
            )
                randomPieces[kind] = OutfitManager.instance.GetItem(kind)?.GetRandomBot(g)?.name ?? randomPieces[kind];
        }

        internal void RandomizeDance(Random g)
        {
            var suit = wear.GetValueOrDefault(gender == GenderId.Female ? OutfitId.Suits_Girl : OutfitId.Suits_Boy, "");
            dance = DanceManager.instance.Dances.GetRandomBot(suit, g)?.name ?? "";
        }

        /// <summary>Returns the name of the piece for every kind of clothing, both male and female.</summary>
        public Dictionary<OutfitId, string> GetOutfitSelection() =>
            Enum.GetValues<OutfitId>()[..^1]
                .ToDictionary(
                    static kind => kind,
                    kind =>
                        wear.TryGetValue(kind, out var piece) ? piece
                        : randomPieces.TryGetValue(kind, out var randomPiece) ? randomPiece
                        : OutfitManager.instance.GetItem(kind)?.banned_version_name ?? ""
                );

        public Dictionary<DanceManager.DanceId, string> GetDanceSelection() =>
            new() { [DanceManager.DanceId.Dance] = dance };
    }
}
