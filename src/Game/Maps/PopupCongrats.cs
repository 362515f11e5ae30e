namespace Kettlorum.Game.Maps;

/// <summary>
/// Congratulates the player on winning the last day of a cafe. If the player can still win stars there, the popup
/// mentions that, too.
/// </summary>
public sealed class PopupCongrats : UiDialog
{
    protected override void Started()
    {
        base.Started();
        Object.Add<IgnoresEarlyKeys>();
        var cafe =
            LevelManager.instance.GetStage()
            ?? throw new InvalidOperationException("Can't congratulate the player, because they aren't in a cafe.");
        var hasFame = RTFLevelManager.instance.GetStage(StageId.None) is not null;
        var won = cafe.GetCurrentStars(hasFame, include_beauty: true);
        var possible = cafe.GetTotalStars(hasFame, include_beauty: true);
        var end = won < possible ? "completed" : "allstars";
        // A season has several cafes, so the text for a seasonal cafe contains the cafe's name.
        var caption = cafe.year is null
            ? new Words($"congrats_{end}", ("[Japanese]", $"{cafe.GetTitleGentleLocalized()}"))
            : new Words($"congrats_season_{end}", ("[0]", $"{cafe.GetNameLocalized()}"));
        Counter stars = null!;
        Object
            .Reward(520, at: new(70, -58))
            .AddBigStars(3)
            .Ribbon("congratulations")
            .Text(caption, 22)
            .Well(well =>
                well.Row(row => row.Picture("star", 44).Count(0, 36).Get(out stars).Text($"/ {possible}", 26))
            )
            .Next("ui_ok", () => OnClick("close"), icon: "heart", height: 80, width: 260)
            .Named("close");
        stars.CountTo(won);
        Object.AddChild("cook", static cook => cook.Add(new CheeringCook()), new(-350, -235));
        SoundManager.instance.PlayFx("ui-fanfarre");
        Enter();
    }

    protected override void OnClosed(string click)
    {
        if (NavigationManager.instance.CanTryApp)
            PopupManager.instance.ShowPopup(PopupId.TryApp);
    }
}
