namespace Kettlorum.Game.Maps;

/// <summary>
/// Appears when a duel season has ended and the player has won a prize. It leads to the cafe where the prize is
/// waiting, whichever map that's on.
/// </summary>
public sealed class ButtonDuelPrize : Component
{
    protected override void Started() =>
        VS_SaveSystem.instance.FindPrizes(places =>
        {
            if (!IsDestroyed && places is [var first, ..] && Enum.TryParse(first, out StageId cafe))
                Show(cafe);
        });

    /// <summary>
    /// Shows the button with an exclamation mark that's always visible. The marks of other buttons take turns, but this
    /// button appears every two weeks at most, and only for the best players.
    /// </summary>
    void Show(StageId cafe)
    {
        Object
            .Box()
            .Round("chest-closed", () => OnClick(cafe), size: ShelfSlot.Size)
            .Named("duel prize")
            .Get(out SceneObject button);
        Box.Exclamation(button, 22, 22);
    }

    static void OnClick(StageId cafe)
    {
        if (PopupManager.instance.TryClick())
            ScreenStageMap.instance.Visit(cafe);
    }
}
