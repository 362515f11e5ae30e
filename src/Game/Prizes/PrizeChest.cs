namespace Kettlorum.Game.Prizes;

/// <summary>
/// The chest, bag or capsule that prizes come out of. It drops in and hops until it bursts open, or trembles until the
/// player opens it. Its animation raises the events "landed", "bounce" and "open-sfx".
/// </summary>
static class PrizeChest
{
    /// <summary>The animation state in which the chest bursts open. Play it directly to skip the hopping.</summary>
    internal const string Burst = "burst";

    const string Art = "interface/prize/";
    const float Height = 165;
    const float BottomY = -12;

    /// <summary>The pictures of a container before and after it opens.</summary>
    internal sealed record Look(string Closed, string Open);

    internal static readonly Look Gold = Chest("gold");

    /// <summary>The chests, indexed by <see cref="PopupClaimPrize.ChestType"/>.</summary>
    internal static readonly Look[] Chests =
    [
        Chest("wood"),
        Chest("sky"),
        Gold,
        Chest("violet"),
        new(Art + "bag-paper-closed", Art + "bag-paper-open"),
    ];

    /// <summary>The chests on the podium of the duels, from the first place to the third.</summary>
    internal static readonly Look[] Podium = [Gold, Chest("violet"), Chest("sky")];

    /// <summary>The chests of the minigames, indexed by <see cref="PopupClaimPrizeDTO.MinigameChestType"/>.</summary>
    internal static readonly Look[] MinigameChests = [Chest("violet")];

    /// <summary>
    /// The stocking that the player has won in the poker game against the snowman. It looks the same as on the table.
    /// </summary>
    internal static Look Stocking(int pack) => new($"poker/stocking-{pack + 1}", $"poker/stocking-{pack + 1}");

    /// <summary>
    /// The lucky bags, indexed by <see cref="PopupClaimPrizePack.DideruType"/>. An open bag looks the same as a closed
    /// one, because it's turned inside out too fast to be seen.
    /// </summary>
    internal static readonly Look[] Bags = [Bag("clover"), Bag("moon"), Bag("crown"), Bag("moon"), Bag("crown")];

    static readonly Look[] capsules = [Capsule("green"), Capsule("blue"), Capsule("violet"), Capsule("orange")];

    /// <summary>The capsule for these prizes. Its colour shows how rare the best of them is.</summary>
    internal static Look CapsuleOf(IEnumerable<Prize> prizes) => capsules[ColourOf(prizes)];

    /// <summary>
    /// The colour of the capsule for these prizes: 0 for green, 1 for blue, 2 for violet, 3 for orange.
    /// </summary>
    internal static int ColourOf(IEnumerable<Prize> prizes) =>
        Math.Max((int)prizes.Max(static prize => prize.Rarity) - (int)OutfitManager.RarityId.Green, 0);

    internal static readonly Look Crate = new(Art + "crate", Art + "crate");

    static Look Chest(string name) => new($"{Art}chest-{name}-closed", $"{Art}chest-{name}-open");

    static Look Capsule(string name) => new($"{Art}capsule-{name}-closed", $"{Art}capsule-{name}-open");

    static Look Bag(string name) => new($"{Art}bag-{name}", $"{Art}bag-{name}");

    static readonly Clip land = new Clip(.6f)
        .Of("body")
        .At(0, y: 460, wide: .9f, high: 1.1f)
        .At(.32f, y: 0, wide: .95f, high: 1.05f, ease: Ease.InQuad)
        .At(.4f, wide: 1.18f, high: .8f)
        .At(.6f, scale: 1)
        .Call(.32f, EventCall("bounce"))
        .Call(.6f, EventCall("landed"));

    static readonly Clip tremble = new Clip(1.4f, loops: true)
        .Of("body")
        .At(0, turn: 0)
        .At(.08f, turn: 5)
        .At(.18f, turn: -5)
        .At(.28f, turn: 4)
        .At(.38f, turn: -3)
        .At(.46f, turn: 0)
        .At(1.4f, turn: 0);

    static readonly Clip hop = new Clip(.9f)
        .Of("body")
        .At(0, y: 0, turn: 0, scale: 1)
        .At(.18f, y: 46, turn: 6, ease: Ease.OutQuad)
        .At(.36f, y: 0, turn: 0, ease: Ease.InQuad)
        .At(.6f, y: 70, turn: -7, ease: Ease.OutQuad)
        .At(.82f, y: 0, turn: 0, scale: 1, ease: Ease.InQuad)
        .At(.9f, wide: 1.15f, high: .8f)
        .Call(.36f, EventCall("bounce"))
        .Call(.82f, EventCall("bounce"));

    static readonly Clip burstOpen = new Clip(.5f)
        .Of("body")
        .At(0, y: 0, turn: 0, wide: 1.15f, high: .8f)
        .At(.12f, wide: .9f, high: 1.2f)
        .At(.28f, wide: 1.06f, high: .95f)
        .At(.5f, scale: 1)
        .Of("body/closed")
        .At(0, opacity: 1)
        .At(.06f, opacity: 0)
        .Of("body/open")
        .At(0, opacity: 0)
        .At(.06f, opacity: 1)
        .Call(.06f, EventCall("open-sfx"));

    static readonly Controller controller = new Controller("prize chest")
        .State("land", land)
        .Unless("shake")
        .Then("hop")
        .When("shake")
        .Then("tremble")
        .State("tremble", tremble)
        .When("open")
        .To("hop")
        .State("hop", hop)
        .When("open")
        .Then(Burst)
        .State(Burst, burstOpen);

    /// <summary>
    /// Builds a chest, which stays hidden until its object is activated. Set its parameters "open" and "shake" before
    /// that.
    /// </summary>
    /// <param name="root">The object that becomes the chest.</param>
    /// <param name="id">The id with which the chest raises its animation events.</param>
    /// <param name="look">One of the looks in this class.</param>
    internal static AnimatorParameterSetter Build(SceneObject root, string id, Look look)
    {
        root.Active = false;
        var body = root.AddChild("body");
        AddPicture(body, "closed", look.Closed);
        AddPicture(body, "open", look.Open).Add(new Group { Opacity = 0 });
        root.Add(new Animator(controller));
        root.Add(new AnimationEventRepeater { id = id });
        return root.Add(new AnimatorParameterSetter());
    }

    /// <summary>
    /// Adds a picture whose origin is at its lower edge, so that scaling squashes it against the floor.
    /// </summary>
    static SceneObject AddPicture(SceneObject body, string name, string art)
    {
        var child = body.AddChild(name);
        // All containers are drawn as tall as a chest, because the cards and their names need the space above them.
        var picture = child.Picture(art);
        picture.Size *= Height / picture.Size.Y;
        picture.Y = Height / 2 + BottomY;
        return child;
    }

    static string EventCall(string eventName) => $"{nameof(AnimationEventRepeater.AnimationEvent)} {eventName}";
}
