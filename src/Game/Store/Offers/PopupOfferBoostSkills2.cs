namespace Kettlorum.Game;

/// <summary>The three espressos while they cost less than usual: then it says so first, and little else.</summary>
public sealed class PopupOfferBoostSkills2 : PopupSpecialItem
{
    protected override void Fill()
    {
        if (Item is not { } item) return;
        Window(new Words("product_boostskills"), products: item).Piece("room", 0, 0, room =>
        {
            Shelf(room, 812);
            EspressoCup.Serve(room);
            room.Nine("badge", 190, 76, 130, 62).Object.Display($"{Percent(item.offer)} {new Words("txt_off")}", 30);
            room.Read($"{new Words("regular_price")} {item.OldPriceStamp}", 20, 130, -16);
            room.Read("boost_caption", 18, 130, -66);
        }).At(0, 0);
    }
}

/// <summary>What is sold, with stars over it.</summary>
static class EspressoCup
{
    const float JumpDelay = .1f;

    static readonly Vector2[] stars = [new(-338, 72), new(-128, 88), new(-118, -22)];

    internal static void Serve(SceneObject room)
    {
        var cup = room.Picture("interface/store/boostskills", 236, -232, -10);
        cup.Scale = new(.6f);
        cup.ScaleTo(1, .4f).Delay(JumpDelay).By(Ease.OutBack).Real();
        SoundManager.instance.PlayFx("pw-ready");
        foreach (var place in stars) room.Place("star", place).Add(new PopupOfferBoostSkillsStar());
    }
}

/// <summary>A small star that twinkles now and then, each at a pace of its own.</summary>
public sealed class PopupOfferBoostSkillsStar : Component
{
    const float Shortest = 2, Longest = 5, TwinkleSeconds = .5f;

    /// <summary>Seconds from one change to the next: it shines up at every other.</summary>
    readonly float counter = Shortest + Chance.Shared.NextSingle() * (Longest - Shortest);

    protected override void Created()
    {
        Object.Picture("star", 26);
        Object.Scale = default;
        Every(2 * counter, Twinkle);
    }

    void Twinkle() => Object.ScaleTo(1, TwinkleSeconds).By(Ease.OutBack).Then(() => Object.ScaleTo(0, TwinkleSeconds).By(Ease.InBack));
}
