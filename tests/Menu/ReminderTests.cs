namespace Kettlorum.Tests.Menu;

public class ReminderTests
{
    /// <summary>
    /// A player with enough progress to lose, and no copy in the cloud, sees a mark on the settings button, which leads
    /// to the button that makes a copy.
    /// </summary>
    [Theory]
    [InlineData(20, SimulatedResponse.Refuses, true)]
    [InlineData(5, SimulatedResponse.Refuses, false)]
    [InlineData(20, SimulatedResponse.Answers, false)]
    public void Cloud_save_reminder_is_shown_until_the_player_opens_the_settings(
        int day,
        SimulatedResponse response,
        bool isReminded
    )
    {
        using var game = new TestGame(SavedInDiner(day));
        var service = (LocalGames)ExternalServices.Current.Games;
        service.ResponseMode = response;
        game.PlayUntil(static () => IsIn("StageMap"), what: "on the map of cafes");
        var mark = Scenes.FindAll<ReminderRemindMe>().Single();
        Assert.Equal(isReminded, mark.IsReminding);

        service.ResponseMode = SimulatedResponse.Answers;
        game.Tap("settings");
        game.Play(1);
        Assert.Equal((false, response == SimulatedResponse.Refuses), (mark.IsReminding, game.CanTap("cloud")));
        if (response == SimulatedResponse.Answers)
            return;
        service.ResponseMode = SimulatedResponse.Refuses;
        game.Tap("cloud");
        game.Play(1);
        service.ResponseMode = SimulatedResponse.Answers;
        game.Tap("cloud"); // The player can try again.
        game.PlayUntil(static () => LoginController.IsLogged(), what: "a copy in the cloud");
        game.Play(.1f);
        Assert.False(game.CanTap("cloud"));
    }
}
