namespace Kettlorum.Game.Maps;

/// <summary>A duel season is over, and its prize waits in the tent of some cafe. This leads there, wherever on the maps that cafe stands.</summary>
public sealed class ButtonDuelPrize : Component
{
    protected override void Started() =>
        VS_SaveSystem.instance.FindPrizes(places =>
        {
            if (!IsGone && places is [var first, ..] && Enum.TryParse(first, out StageId cafe))
                Show(cafe);
        });

    /// <summary>It asks for no floor: it comes once in two weeks, and only to the best.</summary>
    void Show(StageId cafe)
    {
        Object
            .Box()
            .Round("chest-closed", () => OnClick(cafe), size: ShelfSlot.Size)
            .Named("duel prize")
            .Keep(out SceneObject button);
        Box.Exclamation(button, 22, 22);
    }

    static void OnClick(StageId cafe)
    {
        if (PopupManager.instance.TryClick())
            ScreenStageMap.instance.Visit(cafe);
    }
}
