/*
 * Waits for M over a cafe, shows a window with two modes, and turns the choice into public flags
 * before it selects the cafe. Choose sets the flags and ForceOpenStage calls SelectStage, leaving
 * them set for whoever opens the stage. They are cleared by Close, which also runs when the
 * curtain opens on a map.
 */
namespace Kettlorum.Game.Workshop;

/// <summary>
/// Lets testers choose how to open a cafe, by pressing M over it on the stage map. Only exists if the game was started
/// from the workshop.
/// </summary>
public sealed class BMCheatEngine : OnePerGame<BMCheatEngine>
{
    public bool StageSelectorMode_enable;
    public bool StageModeSelected;
    public bool ForceLocalMode;

    /// <summary>The cafe that the player has selected.</summary>
    public StageButton? stage_button;

    SceneObject? window;

    protected override void InstanceCreated() => Object.Add(new SortGroup { SortOrder = InterfaceOrder.Checkout - 1 });

    protected override void Started() => CurtainManager.instance.onCurtainOpen += SceneChanged;

    protected override void InstanceDestroyed()
    {
        // The curtain manager may already be gone when this object is destroyed, for instance as
        // the game shuts down.
        if (CurtainManager.Exists)
            CurtainManager.instance.onCurtainOpen -= SceneChanged;
    }

    protected override void Step()
    {
        // The check for a focused field lets a tester type an m without opening the window.
        if (
            Keys.WasPressed(Key.M)
            && TextField.Focused is null
            && Pointer.Hovered?.Object.GetInParents<StageButton>() is { } cafe
        )
            ActiveStageSelectorMode(cafe);
    }

    public void ActiveStageSelectorMode(StageButton stage_button)
    {
        // Must come before the assignment below, because Close also sets stage_button to null.
        Close();
        this.stage_button = stage_button;
        StageSelectorMode_enable = true;
        window = Object.AddChild(
            "stage mode",
            root =>
                Panel
                    .Build(root, 420, 0, default)
                    .Display($"Set Open Mode {stage_button.stage_id}", 20)
                    .Row(row =>
                        row.Button($"Local Mode", () => Choose(isLocal: true), height: 54)
                            .Button($"Dlc Mode", () => Choose(isLocal: false), height: 54)
                    )
                    .Button($"Close", Close, Tone.Red, height: 54)
        );
    }

    void Choose(bool isLocal)
    {
        ForceLocalMode = isLocal;
        StageModeSelected = true;
        ForceOpenStage();
    }

    public void ForceOpenStage()
    {
        // Removes the window as Close does, but keeps the flags and the button, which the
        // selection still needs.
        StageSelectorMode_enable = false;
        window?.Destroy();
        window = null;
        stage_button?.SelectStage();
    }

    void Close()
    {
        StageSelectorMode_enable = false;
        window?.Destroy();
        window = null;
        ClearData();
    }

    public void ClearData()
    {
        stage_button = null;
        StageModeSelected = false;
        ForceLocalMode = false;
    }

    public void SceneChanged()
    {
        // Back on a map the last choice is forgotten; in other scenes it stays in force.
        if (Scenes.Current.Name is "StageMap" or "LevelMap")
            Close();
    }
}
