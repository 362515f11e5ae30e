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
            .Get(out Label nameLabel)
            .At(8, -34);
        nameLabel.Fit(150);
        nameLabel.Object.Active = false;
        var touch = Object.Add<Touchable>();
        touch.PointerEntered += () => nameLabel.Object.Active = true;
        touch.PointerLeft += () => nameLabel.Object.Active = false;
    }
}
