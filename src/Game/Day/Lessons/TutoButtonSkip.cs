namespace Kettlorum.Game.Day;

/// <summary>While this is visible, releasing the pointer anywhere continues the lesson.</summary>
public sealed class TutoButtonSkip : Component
{
    public required TutorialManager tutorial_manager;

    UiEffectBlob? ui_blob;

    protected override void Created() => ui_blob = Get<UiEffectBlob>();

    protected override void Enabled() => ui_blob?.StartBlob(0);

    protected override void Disabled() => ui_blob?.StopBlob();

    protected override void Step()
    {
        if (Pointer.WasReleased)
            tutorial_manager.SkipPhase();
    }
}
