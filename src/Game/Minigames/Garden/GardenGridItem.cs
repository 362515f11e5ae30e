namespace Kettlorum.Game.Minigames;

/// <summary>
/// Shows a box of the garden: whether it's open, what grows in it, and a butterfly if one sits on it.
/// </summary>
public sealed class GardenGridItem : Component
{
    const float Size = 77.6f;
    const float FlowerWidth = 80;
    const float LandSeconds = .3f;
    const float OffSeconds = .5f;
    const float FlapSeconds = .15f;
    const float RestSeconds = 2;

    /// <summary>The flower's position, relative to its box.</summary>
    static readonly Vector2 flowerPosition = new(0, 24);

    Sprite box = null!;
    Sprite flower = null!;
    Sprite butterfly = null!;

    /// <summary>The box's index, row by row from the top.</summary>
    public required int index { get; init; }

    public required Action<GardenGridItem> Clicked { get; init; }

    bool has_help;

    protected override void Created()
    {
        Object.Size = new(Size);
        box = Object.Art("garden/box", "closed", Size).GetRequired<Sprite>();
        flower = Object.Art("garden/flower-1", "sprout", FlowerWidth, flowerPosition).GetRequired<Sprite>();
        butterfly = Object.Art("garden/butterfly", "open", 56, new(0, 12)).GetRequired<Sprite>();
        butterfly.Object.Rotation = index % 2 == 0 ? -4 : -10;
        flower.Object.Active = butterfly.Object.Active = false;
        Object.Add(new Button { IgnoresEarlyClicks = true }).Clicked += () => Clicked(this);
    }

    protected override void Started() => Every(RestSeconds, Flap);

    void Flap()
    {
        butterfly.State = "half";
        After(FlapSeconds, () => butterfly.State = "open");
    }

    /// <summary>Shows the state of the box without any animation.</summary>
    internal void LoadData(GardenGameSaveData.GardenTableSaveData data)
    {
        box.State =
            !data.isOpen ? "closed"
            : data.HidesNothing ? "wet"
            : data.has_itemHidden ? "hole"
            : "mini";
        flower.Object.Active = false;
        has_help = data.has_Help;
        Tweens.Kill(butterfly.Object);
        butterfly.Object.Active = has_help;
        butterfly.Object.Position = new(0, 12);
        butterfly.Object.Scale = Vector2.One;
    }

    /// <summary>Shows a butterfly flying here from another box.</summary>
    internal void SpawnHelp(Vector2 from)
    {
        if (has_help)
            return;
        has_help = true;
        var picture = butterfly.Object;
        var to = picture.Position;
        picture.Active = true;
        picture.WorldPosition = from;
        picture.Scale = new(.3f);
        picture.MoveTo(to, LandSeconds).WithEase(Ease.OutQuad);
        picture.ScaleTo(1, LandSeconds);
        MiniGameManager.instance.PlayFx("digging-val-butterfly");
    }

    void DeSpawnHelp()
    {
        if (!has_help)
            return;
        has_help = false;
        butterfly
            .Object.MoveBy(new(90, 260), OffSeconds)
            .WithEase(Ease.InQuad)
            .Then(() => butterfly.Object.Active = false);
    }

    /// <summary>Shows the box being watered, and then its contents.</summary>
    /// <param name="data">The contents of the box.</param>
    /// <param name="place">The index of the flower that grows here, or null if the box hid none.</param>
    internal IEnumerator<object?> WateringAnim(GardenGameSaveData.GardenTableSaveData data, int? place)
    {
        DeSpawnHelp();
        box.State = "wet";
        if (place is { } kind)
            yield return Grow($"garden/flower-{kind + 1}");
        else if (!data.HidesNothing)
        {
            yield return Wait.Seconds(.5f);
            box.State = "mini";
            box.Object.PunchScale(new(.12f), .4f, vibrato: 3);
            MiniGameManager.instance.PlayFx("digging-val-revel-flower");
            yield return Wait.Seconds(.3f);
        }
        else
            yield return Wait.Seconds(.3f);
    }

    Wait Grow(string art)
    {
        flower.Show(art, new("sprout"));
        flower.Object.Active = true;
        MiniGameManager.instance.PlayFx("digging-val-revel-flower", delay: .5f);
        After(.5f, () => flower.State = "bud");
        After(
            1.5f,
            () =>
            {
                flower.State = "bloom";
                flower.Object.Scale = new(.8f);
                flower.Object.ScaleTo(1, .3f).WithEase(Ease.OutBack);
            }
        );
        return Wait.Seconds(2);
    }

    /// <summary>Shows the hole that's left when the flower is taken out.</summary>
    internal void HoleItem()
    {
        box.State = "hole";
        flower.Object.Active = false;
    }

    /// <summary>Animates how the box appears in a new garden.</summary>
    internal void PopIn(float delay)
    {
        Object.Scale = default;
        Object.ScaleTo(1, .5f).WithEase(Ease.OutBack).Delay(delay);
    }
}
