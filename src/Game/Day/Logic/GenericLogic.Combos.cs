namespace Kettlorum.Game.Day;

/// <remarks>
/// Guests who are served in quick succession form a combo. If the player lets too much time pass, the combo is broken
/// and the next guest starts a new one.
/// </remarks>
public abstract partial class GenericLogic
{
    public sealed class ComboDTO
    {
        public ComboId id;

        /// <summary>Seconds within which the next guest must be served.</summary>
        public float time;

        /// <summary>Seconds since the last guest was served.</summary>
        public float Acum;

        /// <summary>The number of guests in the combo, or 0 if there is none.</summary>
        public int Combo;
    }

    public List<ComboDTO> combos = [];

    readonly Dictionary<ComboId, ComboDTO> dict_combos = [];

    void InitCombos()
    {
        foreach (var combo in combos)
            dict_combos.Add(combo.id, combo);
    }

    /// <summary>Returns null if the level has no combo for this player.</summary>
    public ComboDTO? FindCombo(ComboId id) => dict_combos.GetValueOrDefault(id);

    public void SetComboTime(ComboId id, float time) => FindCombo(id)?.time = time;

    /// <summary>Called when a guest has received everything, which continues the combo.</summary>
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

    /// <param name="ntime">
    /// The elapsed fraction of the time within which the next guest must be served, from 0 to 1.
    /// </param>
    protected virtual void OnUpdateComboTime(ComboId id, float ntime) { }

    /// <param name="combo">The number of guests in the combo, or 0 if it has been broken.</param>
    /// <param name="poke_position">Where the last guest was served.</param>
    protected virtual void OnUpdateCombo(ComboId id, int combo, Vector2 poke_position) { }
}
