namespace Kettlorum.Game;

/// <summary>What pranks look like: those that befall a day, and those that interrupt the wheel.</summary>
sealed class PrankPages : Pages
{
    public PrankPages()
    {
        Day("prank-day", "TINY_PLAYER", "DISTRACT_RAYO", "RECIPE_HIDE");
        Day("prank-giant-dishes", "GIANT_DISHES", "ONE_HAND");
        Day("prank-balloons", "BALLOONS", "ZOMBIFY");
        Day("prank-angry", "ALL_ANGRY", "BURNED_DISHES", "MACHINE_BREAK");
        Day("prank-rules", "TRASHLESS", "100_PERCENT", "CUSTOMERS_ANGRY");
        Over("prank-cake", static root => root.Add(new PopupScratchPrank()), 1.2f, static _ => { });
        Over("prank-cake-wiped", static root => root.Add(new PopupScratchPrank()), 1.2f, static game =>
        {
            var cream = Scenes.Find<Scratch>()!;
            for (var x = -400; x <= 300; x += 20) cream.Wipe(new(x, 60 * MathF.Sin(x * .012f)));
        });
        Over("prank-bomb", static root => root.Add(new PopupBombPrank()), 2, static _ => { });
    }

    void Day(string page, params string[] pranks) => Page(page, () =>
    {
        TestCafe.Open(StageId.Usa, 2, () => OmniPlayer.Human.active_modifiers = [.. pranks], guests: true);
        SceneObject.Build("hud", LevelHud.Build);
        SceneObject.Build("pranks", ModifiersInGameManager.Build);
    }, seconds: .3f, play: static game =>
    {
        GenericLogic.instance.GameRun();
        PlayerManager.instance.Player1!.OnCurtainOpen();
        PlayerManager.instance.Player1!.Carry.GrabProduct(new("coffee", new ProductGame("food/burger")));
        game.Play(14);
    });

    void Over(string page, Template popup, float seconds, Action<TestGame> play) => Page(page, () =>
    {
        Opening.Begin();
        Scenes.Load("StageMap");
        PopupManager.instance.ShowPopup(popup);
    }, seconds, play);
}
