namespace Kettlorum.Game.Day;

/// <summary>A guest who comes for the wifi. Such guests appear on a couch and never walk.</summary>
public sealed class CustomerWifi : Customer
{
    protected override void Started()
    {
        if (stats.GetStat(StatId.MoveSpeed) is { } speed)
            face.Speed = speed.Value;
    }

    public void SetAngry(bool is_angry) => face.SetProp("is_angry", is_angry);

    public void Exit() => face.SetProp("is_exit", true);

    public void DoWifiIntro() => Object.GetRequired<CustomerWifiFace2>().DoWifiIntro();

    public override void OnAnimationEnd(string animation_name)
    {
        if (animation_name == "exit")
            Object.Destroy();
    }
}
