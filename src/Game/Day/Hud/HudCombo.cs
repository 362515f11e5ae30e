namespace Kettlorum.Game.Day;

/// <summary>How many guests were served one soon after the other, and how much time there is for the next. Away while there is no chain.</summary>
public sealed class HudCombo : Component
{
    /// <summary>Each rung of the ladder has a sound; whoever climbs on hears the last.</summary>
    const int HighestSound = 8;

    public required Bar fill;
    public required UiDigits t;
    public required UiEffectBlob blob;

    HudPanel rt = null!;

    public bool is_show_combo => rt.IsShown;

    protected override void Created()
    {
        rt = Object.Need<HudPanel>();
        rt.StartHidden();
    }

    /// <param name="ntime">The share of the time for the next guest that has passed.</param>
    public void UpdateTime(float ntime) => fill.Share = 1 - ntime;

    /// <param name="n">0 when the chain is broken.</param>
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

/// <summary>How often the player may still fail, in games that count it.</summary>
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
