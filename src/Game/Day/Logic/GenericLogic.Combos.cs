namespace Kettlorum.Game.Day;

/// <remarks>Guests served one soon after the other make a chain. Who lets too much time pass begins again.</remarks>
public abstract partial class GenericLogic
{
    public sealed class ComboDTO
    {
        public ComboId id;

        /// <summary>Seconds in which the next guest must be served.</summary>
        public float time;

        /// <summary>Seconds since the last one was.</summary>
        public float Acum;

        /// <summary>Guests in the chain; 0 while there is none.</summary>
        public int Combo;
    }

    public List<ComboDTO> combos = [];

    readonly Dictionary<ComboId, ComboDTO> dict_combos = [];

    void InitCombos()
    {
        foreach (var combo in combos)
            dict_combos.Add(combo.id, combo);
    }

    /// <summary>Null where the level has none for this player.</summary>
    public ComboDTO? FindCombo(ComboId id) => dict_combos.GetValueOrDefault(id);

    public void SetComboTime(ComboId id, float time) => FindCombo(id)?.time = time;

    /// <summary>An order is complete.</summary>
    public void ChainCombo(ComboId id, Vector2 poke_position)
    {
        if (FindCombo(id) is not { } combo)
            return;
        combo.Combo = Math.Min(combo.Combo + 1, GameConfig.MAX_COMBO);
        combo.Acum = 0;
        OnUpdateCombo(id, combo.Combo, poke_position);
    }

    protected override void Step()
    {
        if (!IsRunning)
            return;
        foreach (var combo in combos)
            if (combo.Combo != 0)
                Advance(combo);
    }

    void Advance(ComboDTO combo)
    {
        combo.Acum += Time.Delta;
        OnUpdateComboTime(combo.id, combo.Acum / combo.time);
        if (combo.Acum < combo.time)
            return;
        combo.Acum = 0;
        combo.Combo = 0;
        OnUpdateCombo(combo.id, 0, default);
    }

    /// <param name="ntime">The share of its time that has passed.</param>
    protected virtual void OnUpdateComboTime(ComboId id, float ntime) { }

    /// <param name="combo">Guests in the chain; 0 when it is broken.</param>
    /// <param name="poke_position">Where the last one was served.</param>
    protected virtual void OnUpdateCombo(ComboId id, int combo, Vector2 poke_position) { }
}
