namespace Kettlorum.Game.Day;

/// <summary>
/// Shows how many guests have been served in quick succession, and how much time is left to serve the next one. Hidden
/// while there is no combo.
/// </summary>
public sealed class HudCombo : Component
{
    /// <summary>
    /// The number of the last combo sound. Each guest in the combo plays the next sound. After the last one, it's
    /// repeated.
    /// </summary>
    const int HighestSound = 8;

    public required Bar fill;
    public required UiDigits t;
    public required UiEffectBlob blob;

    HudPanel rt = null!;

    public bool is_show_combo => rt.IsShown;

    protected override void Created()
    {
        rt = Object.GetRequired<HudPanel>();
        rt.StartHidden();
    }

    /// <param name="ntime">
    /// The elapsed fraction of the time within which the next guest must be served, from 0 to 1.
    /// </param>
    public void UpdateTime(float ntime) => fill.Share = 1 - ntime;

    /// <param name="n">The number of guests in the combo, or 0 if it has been broken.</param>
    /// <param name="poke_position">Where the last guest was served.</param>
    public void UpdateCombo(int n, Vector2 poke_position)
    {
        if (n <= 0)
        {
            if (is_show_combo)
                Hide();
            return;
        }
        if (!is_show_combo)
            Show();
        t.SetText($"{n}X");
        blob.PulseBlob();
        SoundManager.instance.PlayFx($"combo-{Math.Min(n, HighestSound)}");
    }

    public void Show() => rt.Show();

    public void Hide() => rt.Hide();
}

/// <summary>Shows the player's remaining lives, in games that have lives.</summary>
public sealed class HudLives : Component
{
    public required UiEffectBlob blob_lives;
    public required Label txt_lives;

    public void SetLives(int lives, bool animate)
    {
        txt_lives.Words = $"x{lives}";
        if (animate)
            blob_lives.PulseBlob();
    }
}
