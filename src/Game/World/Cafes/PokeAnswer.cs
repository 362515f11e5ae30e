namespace Kettlorum.Game;

/// <summary>How a thing on the floor answers the pointer: it lights up when it is pointed at, and gives way at once when it is pressed.</summary>
sealed class PokeAnswer(Sprite face) : Component
{
    const float Light = .22f;

    protected override void Created()
    {
        var area = Object.Need<Collider>();
        area.Entered += Glow;
        area.Left += Fade;
        area.Pressed += GiveWay;
    }

    void Glow()
    {
        if (Object.Get<ObjectPoke>() is not { IsPokeable: false }) LightTo(Light);
    }

    void Fade() => LightTo(0);

    void LightTo(float light) => Tweens.To(this, () => face.Wash.A, value => face.Wash = Color.White.Fade(value), light, .1f).Real();

    void GiveWay()
    {
        Sound.Play("tap-item");
        var thing = face.Object;
        Tweens.Kill(thing);
        thing.Scale = new(1.05f, .93f);
        thing.ScaleTo(1, .25f).By(Ease.OutBack);
    }
}
