namespace Kettlorum.Game.PowerUps;

/// <summary>A bomb that hops in and bursts, and the hearts over everybody whom it has cheered up.</summary>
public sealed class HappyBombFX : PowerUpFX
{
    const float HopSeconds = .6f;
    const float BounceSeconds = .2f;
    const float BurstSeconds = .25f;
    const float GoneAfter = .6f;

    /// <summary>The bomb's way: from the lower right to the middle of the floor.</summary>
    static readonly Vector2 from = new(420, -250);
    static readonly Vector2 middle = new(53, -70);

    /// <summary>Hearts sit on the mood's picture, which is in love. Else they sit on the guest.</summary>
    public bool useMiniFace = true;

    /// <summary>The way from there to the hearts.</summary>
    public Vector2 offset = new(12, 12);

    public Picture lovingSprite = Pictures.Get("mark/mood-love");

    /// <summary>Else nobody sees where it comes from, and there are only hearts.</summary>
    internal bool HasButton { get; init; }

    readonly List<CustomerFXPair> pairs = [];
    readonly List<CustomerConsumer> custs = [];

    /// <summary>A guest, and his hearts.</summary>
    public sealed record CustomerFXPair(CustomerConsumer customer, SceneObject fx)
    {
        public void UpdatePos(bool useMiniFace, Vector2 offset, Picture lovingSprite)
        {
            var face = useMiniFace
                ? customer.TakeOrderTimeout > 0 && customer.TakeOrder is { } button
                    ? button.ico_face
                    : customer.Panel?.ico_face
                : null;
            fx.WorldPosition = (face?.Object ?? customer.Object).WorldPosition + offset;
            if (face is not null && face.Picture != lovingSprite)
                face.Picture = lovingSprite;
        }
    }

    public override PowerUpFX Instantiate(PowerUpLogic logic) =>
        SceneObject.Build<HappyBombFX>(
            "hearts",
            root => root.Add(new HappyBombFX { HasButton = HasButton }),
            logic.Object
        );

    /// <summary>Lets the bomb hop out of its button, bounce once, and burst over the floor.</summary>
    public void Throw()
    {
        if (!HasButton)
            return;
        var bomb = Show("power/bomb", from);
        bomb.Scale = new(.4f);
        bomb.ScaleTo(1, HopSeconds);
        bomb.JumpTo(middle, 150, HopSeconds, hops: 1)
            .Then(() =>
                bomb.JumpTo(middle + new Vector2(-26, 6), 26, BounceSeconds, hops: 1)
                    .Then(() =>
                    {
                        Burst(bomb.Position);
                        bomb.Destroy();
                    })
            );
    }

    static void Burst(Vector2 at)
    {
        var cloud = Show("power/burst", at);
        cloud.Scale = default;
        cloud.ScaleTo(.88f, BurstSeconds).By(Ease.OutBack);
        cloud.Need<Sprite>().Tint = Color.White;
        Tweens
            .To(
                cloud,
                static () => 1,
                value => cloud.Need<Sprite>().Tint = Color.White.Fade(value),
                0,
                GoneAfter - BurstSeconds
            )
            .Delay(BurstSeconds)
            .Then(cloud.Destroy);
    }

    static SceneObject Show(string picture, Vector2 at) =>
        SceneObject.Build(picture, root => root.Add(new Sprite(picture) { Layer = "Ui" }), at: at);

    public void AddHearts(CustomerConsumer customer)
    {
        if (
            custs.Contains(customer)
            || EffectsManager.instance.AddEffect(EffectId.HeartsBurst, default) is not { } hearts
        )
            return;
        CustomerFXPair pair = new(customer, hearts);
        pair.UpdatePos(useMiniFace, offset, lovingSprite);
        pairs.Add(pair);
        custs.Add(customer);
    }

    /// <summary>Follows those who have hearts, and finds those who have come meanwhile.</summary>
    public void UpdateFX(IReadOnlyList<SlotDesk> desks)
    {
        for (var i = pairs.Count - 1; i >= 0; i--)
        {
            if (custs[i] is { IsGone: false, Is_Complete: false, Is_rage: false })
            {
                pairs[i].UpdatePos(useMiniFace, offset, lovingSprite);
                continue;
            }
            End(pairs[i]);
            pairs.RemoveAt(i);
            custs.RemoveAt(i);
        }
        foreach (var desk in desks)
            if (desk.Customer is { Is_Complete: false, Is_rage: false } guest and not { Panel: null, TakeOrder: null })
                AddHearts(guest);
    }

    public void RemoveAllHearts()
    {
        for (var i = pairs.Count - 1; i >= 0; i--)
            End(pairs[i]);
        foreach (var guest in custs)
        {
            if (guest.IsGone)
                continue;
            guest.TakeOrder?.UpdateFace();
            guest.Panel?.UpdateFace();
        }
        pairs.Clear();
        custs.Clear();
    }

    static void End(CustomerFXPair pair)
    {
        if (!pair.fx.IsGone)
            pair.fx.Get<ParticleSystemDespawner>()?.DespawnGently();
    }

    protected override void Destroyed()
    {
        foreach (var pair in pairs)
            End(pair);
    }
}
