namespace Kettlorum.Game;

/// <summary>Who the player is, and all the stars that he has won.</summary>
public sealed class BarStars : Component
{
    protected override void Started()
    {
        var name = AuthManager.instance.authUser.DisplayName;
        var stars = LevelManager.instance.GetCurrentStars(include_rtf: true, include_beauty: true);
        Object.Box()
            .Pill("star", stars, width: 118).Named("stars").At(0, 7)
            .Display(name.Length > 0 ? $"{name}" : new Words("lbl_new_player"), 17).Keep(out Label txt_userName).At(8, -26);
        (txt_userName.MostWidth, txt_userName.Shrinks) = (150, true);
    }
}
