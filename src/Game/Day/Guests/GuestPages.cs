namespace Kettlorum.Game;

/// <summary>Guests at the desks of the diner, in all that can happen to them.</summary>
sealed class GuestPages : Pages
{
    const int BusyDay = 25;

    public GuestPages()
    {
        Page("guests-arrive", Open, play: static game => game.Play(9));
        Page("guests-served", Open, play: Serve);
        Page("guests-patience", Open, play: static game =>
        {
            Serve(game);
            game.Play(14);
        });
        Page("guests-rage", Open, play: static game => game.Play(60));
    }

    static void Open()
    {
        TestCafe.Open(StageId.Usa, 2);
        LevelManager.instance.GetStage()?.Day = BusyDay;
        SceneObject.Build("guests", LevelGuests.Build);
        OmniPlayer.Human.menu_for_sale = ["Coffee_Usa", "Muffin_Usa", "Waffle_Usa", "Hotcakes_Usa", "BerrySmoothie_Usa"];
        GenericLogic.instance.GameRun();
    }

    static void Serve(TestGame game)
    {
        game.Play(9);
        foreach (var button in Scenes.FindAll<TakeOrder>().ToArray()) button.AutoTakeOrder();
        game.Play(1);
    }
}
