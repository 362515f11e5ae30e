namespace Kettlorum.Game.PowerUps;

/// <summary>A bomb that hops in and bursts, and hearts over all guests whom it has cheered up.</summary>
public sealed class HappyBombFX : PowerUpFX
{
    const float HopSeconds = .6f;
    const float BounceSeconds = .2f;
    const float BurstSeconds = .25f;
    const float GoneAfter = .6f;

    /// <summary>Where the bomb starts, at the lower right.</summary>
    static readonly Vector2 from = new(420, -250);

    /// <summary>Where the bomb lands, in the middle of the floor.</summary>
    static readonly Vector2 middle = new(53, -70);

    /// <summary>
    /// True if the hearts are on the small face in the guest's bubble, which then looks in love. Otherwise
    /// they are on the guest.
    /// </summary>
    public bool useMiniFace = true;

    /// <summary>The offset of the hearts from the face or the guest.</summary>
    public Vector2 offset = new(12, 12);

    public Picture lovingSprite = Pictures.Get("mark/mood-love");

    /// <summary>
    /// True if the player has a button for this power-up. Otherwise the bomb would come out of nowhere, so
    /// only the hearts are shown.
    /// </summary>
    internal bool HasButton { get; init; }

    readonly List<CustomerFXPair> pairs = [];
    readonly List<CustomerConsumer> custs = [];

    /// <summary>A guest, and the hearts over the guest.</summary>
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
        cloud.ScaleTo(.88f, BurstSeconds).WithEase(Ease.OutBack);
        cloud.GetRequired<Sprite>().Tint = Color.White;
        Tweens
            .To(
                cloud,
                static () => 1,
                value => cloud.GetRequired<Sprite>().Tint = Color.White.Fade(value),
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

    /// <summary>
    /// Keeps the hearts over their guests. Removes the hearts of guests who no longer wait, and adds hearts for new
    /// guests.
    /// </summary>
    public void UpdateFX(IReadOnlyList<SlotDesk> desks)
    {
        for (var i = pairs.Count - 1; i >= 0; i--)
        {
            if (custs[i] is { IsDestroyed: false, Is_Complete: false, Is_rage: false })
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
            if (guest.IsDestroyed)
                continue;
            guest.TakeOrder?.UpdateFace();
            guest.Panel?.UpdateFace();
        }
        pairs.Clear();
        custs.Clear();
    }

    static void End(CustomerFXPair pair)
    {
        if (!pair.fx.IsDestroyed)
            pair.fx.Get<ParticleSystemDespawner>()?.DespawnGently();
    }

    protected override void Destroyed()
    {
        foreach (var pair in pairs)
            End(pair);
    }
}
