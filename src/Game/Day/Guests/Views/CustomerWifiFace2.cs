namespace Kettlorum.Game.Day;

/// <summary>
/// The view of a guest who comes for the wifi. The guest appears from behind the couch, and leaves the same way.
/// </summary>
public sealed class CustomerWifiFace2 : SittingFace
{
    const float MoveSeconds = .3f;
    const float Size = .9f;

    static readonly Vector2 behind = new(-10, 30);

    public override void SetProp(string name, bool value)
    {
        base.SetProp(name, value);
        if (name != "is_exit")
            return;
        Object.MoveTo(behind, MoveSeconds);
        Object
            .ScaleTo(0, MoveSeconds)
            .WithEase(Ease.InBack)
            .Then(() => Object.GetRequired<Customer>().OnAnimationEnd("exit"));
    }

    public void DoWifiIntro()
    {
        Object.Scale = default;
        Object.Position = behind;
        Object.ScaleTo(Size, MoveSeconds).WithEase(Ease.OutBack);
        Object.MoveTo(default, MoveSeconds);
    }
}
