/*
 * Draws the basket with the flowers found so far, and a row of saucers whose look follows the same
 * count. Build has to run first, because the other methods use the basket and saucers it creates.
 * After that, ItemFoundAnim adds one flower at a time and updates the saucers when it lands, while
 * ReInit takes the flowers out and keeps the saucers for the next round.
 */
namespace Kettlorum.Game.Minigames;

/// <summary>
/// The basket on the picnic blanket. Five flowers fill it, and the saucers in front of it show the prize for each.
/// </summary>
public sealed class GardenPicnick : Component
{
    const float FlowerWidth = 92;
    const float FlySeconds = .7f;
    const float Saucer = 96;
    const float NextSaucer = 101;

    /// <summary>The positions of the stems, relative to the middle of the basket.</summary>
    static readonly Vector2[] places = [new(-78, 6), new(78, 6), new(-38, 18), new(40, 18), new(1, 32)];

    /// <summary>
    /// Holds flowers from the moment they're created, even while they still fly, so that ReInit can
    /// remove them.
    /// </summary>
    readonly List<SceneObject> flowers = [];
    readonly List<(Sprite Plate, SceneObject Prize, SceneObject Check)> saucers = [];
    SceneObject basket = null!;
    SceneObject flowerParent = null!;

    /// <summary>
    /// Meant to run once, since it appends to the saucers without clearing them. The count can't
    /// exceed the length of places, or AddFlower fails on the index.
    /// </summary>
    internal void Build(int currentItemsFound)
    {
        Object.Art("garden/blanket", width: 539, at: new(33, -106));
        basket = Object.AddChild("basket");
        basket.Art("garden/basket-back");
        // Added between the back and the front of the basket, so that the flowers seem to stand
        // inside it.
        flowerParent = basket.AddChild("flowers");
        basket.Art("garden/basket-front");
        var prizes = GardenGameManager.instance.PrizeItemsHide;
        for (var i = 0; i < prizes.Count; i++)
            saucers.Add(BuildSaucer(i, prizes[i]));
        for (var i = 0; i < currentItemsFound; i++)
            AddFlower(i);
        Show(currentItemsFound);
    }

    (Sprite, SceneObject, SceneObject) BuildSaucer(int i, MiniGameProgressBarRewardDTO prize)
    {
        // The saucers are 96 wide and 101 apart, which leaves gaps of 5. The first three are at x
        // = -178, -77 and 24.
        var plate = Object.Art("garden/saucer", "later", Saucer, new(-178 + i * NextSaucer, -174));
        var content = plate.AddChild("prize");
        content.Picture(GamePrizes.IconOf(prize.id), 46, y: 22);
        content.Display($"{GamePrizes.Amount(prize.id, prize.ammount)}", 18, y: -11);
        return (plate.GetRequired<Sprite>(), content, plate.Picture(Pieces.Kit + "check", 34, y: 6));
    }

    void Show(int found)
    {
        for (var i = 0; i < saucers.Count; i++)
        {
            // With 2 found, saucers 0 and 1 are done, 2 is next, and the rest are later. Once all
            // are found, none is next.
            saucers[i].Plate.State =
                i < found ? "done"
                : i == found ? "next"
                : "later";
            saucers[i].Prize.Active = i >= found;
            saucers[i].Check.Active = i < found;
        }
    }

    SceneObject AddFlower(int place)
    {
        var flower = flowerParent.Art(
            $"garden/flower-{place + 1}",
            "cut",
            FlowerWidth,
            places[place] + new Vector2(0, 28)
        );
        // The flowers in front hide the stems of those behind.
        if (place >= 2)
            flower.SiblingIndex = 0;
        flowers.Add(flower);
        return flower;
    }

    /// <summary>Shows a flower flying from its box to its place in the basket.</summary>
    internal IEnumerator<object?> ItemFoundAnim(Vector2 init_pos, int place)
    {
        var flower = AddFlower(place);
        // AddFlower has already put the flower in its final place, so that position is kept as the
        // target before the flower is moved to its box.
        var target = flower.Position;
        flower.WorldPosition = init_pos;
        flower.JumpTo(target, 120, FlySeconds, 1);
        MiniGameManager.instance.PlayFx("digging-val-revel-prize");
        yield return Wait.Seconds(FlySeconds);
        // Places count from 0, so with five saucers the flower at place 4 fills the basket.
        var isFull = place == saucers.Count - 1;
        AnimPickNick();
        Show(place + 1);
        MiniGameManager.instance.PlayFx(isFull ? "digging-val-complete-baskets" : "digging-val-flower-inbasket");
        yield return Wait.Seconds(isFull ? 1.8f : 1.2f);
    }

    /// <summary>Makes the basket bounce, with hearts rising above it.</summary>
    void AnimPickNick()
    {
        basket.PunchScale(new(.06f, -.06f), .5f, vibrato: 4);
        for (var i = 0; i < 5; i++)
        {
            var heart = basket.Art("garden/heart", at: new(-100 + i * 50, 90 + i % 2 * 24));
            heart.MoveBy(new(0, 40), 1).Delay(i * .08f).WithEase(Ease.OutQuad);
            // Fading ends together with the rise: the last heart starts .32 seconds late and is
            // gone after 1.32. Each heart destroys itself, so none pile up in the basket.
            heart.FadeTo(0, .5f).Delay(.5f + i * .08f).Then(heart.Destroy);
        }
    }

    /// <summary>Empties the basket.</summary>
    internal void ReInit()
    {
        foreach (var flower in flowers)
            flower.Destroy();
        // Forgets the destroyed flowers, so that the next ReInit doesn't destroy them again.
        flowers.Clear();
        Show(0);
    }
}
