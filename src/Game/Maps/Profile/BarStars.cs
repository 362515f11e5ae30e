namespace Kettlorum.Game.Maps;

/// <summary>Shows how many stars the player has won in total and, on hover, the player's name.</summary>
public sealed class BarStars : Component
{
    protected override void Started()
    {
        var stars = LevelManager.instance.GetCurrentStars(include_rtf: true, include_beauty: true);
        var name = AuthManager.instance.authUser.DisplayName;
        Object
            .Box()
            .Pill("star", stars, width: 118)
            .Named("stars")
            .At(0, 0)
            .Display(name.Length > 0 ? $"{name}" : new Words("lbl_new_player"), 17)
            .Get(out Label who)
            .At(8, -34);
        who.Fit(150);
        who.Object.Active = false;
        var touch = Object.Add<Touchable>();
        touch.PointerEntered += () => who.Object.Active = true;
        touch.PointerLeft += () => who.Object.Active = false;
    }
}
