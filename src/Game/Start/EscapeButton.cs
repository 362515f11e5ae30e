namespace Kettlorum.Game.Start;

/// <summary>
/// If an exception is thrown while a popup or a lesson is open, shows a button that takes the player back to the map.
/// Otherwise the player could be stuck there, waiting for something that will never happen. The button disappears when
/// the popup or lesson has closed. Pressing it loses nothing, because prizes are given to the player before they are
/// shown.
/// </summary>
public sealed class EscapeButton : OnePerGame<EscapeButton>
{
    const float Margin = 20;

    /// <summary>True if an exception has been thrown since the last frame. Any thread can set it.</summary>
    volatile bool hasFailed;

    /// <summary>The button, or null while there is none.</summary>
    SceneObject? button;

    static bool CanBeStuck => PopupManager.instance.HasWindows || GuideManager.instance.is_show;

    protected override void InstanceCreated()
    {
        Object.Add(new SortGroup { SortOrder = InterfaceOrder.EscapeButton });
        Log.Failed += Offer;
    }

    protected override void InstanceDestroyed() => Log.Failed -= Offer;

    /// <summary>
    /// Called after an exception. If a popup or a lesson is open, the button appears in the next frame.
    /// </summary>
    internal void Offer() => hasFailed = true;

    protected override void Step()
    {
        if (!CanBeStuck)
            RemoveButton();
        else if (hasFailed && button is null)
            button = Object.AddChild("way out", BuildButton);
        hasFailed = false;
    }

    void BuildButton(SceneObject root) =>
        root.Box()
            .Row(
                static row =>
                    row.Round(Pieces.Kit + "close", () => instance.GoToMap(), Tone.Red, 60)
                        .Named("leave broken window")
                        .Display("window_broken", 20),
                spacing: 12
            )
            .Anchor(left: Margin, bottom: Margin);

    void GoToMap()
    {
        SoundManager.instance.PlayFx("ui-click");
        RemoveButton();
        if (GuideManager.instance.CurrentGuide() is { } lesson)
            GuideManager.instance.HideGuide(lesson);
        LoadingManager.instance.RemoveAllCovers();
        GameManager.ResetDestination();
        GameManager.instance.GotoScene("StageMap");
    }

    void RemoveButton()
    {
        button?.Destroy();
        button = null;
    }
}
