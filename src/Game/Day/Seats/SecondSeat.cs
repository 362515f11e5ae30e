namespace Kettlorum.Game.Day;

/// <summary>Adapts objects to the rival's half of the floor in a duel.</summary>
static class SecondSeat
{
    static readonly Dictionary<string, string> layers = new()
    {
        ["ObjectIsoTop"] = "ObjectIsoBotter",
        ["ObjectIso"] = "ObjectIsoBotter2",
        ["ObjectIsoBot"] = "ObjectIsoBotter3",
    };

    /// <summary>
    /// Draws an object behind all objects of the human player, and makes it ignore taps. If
    /// <paramref name="flip_docks"/> is true, also mirrors the places where a cook can stand to use it.
    /// </summary>
    internal static void Flip(SceneObject thing, bool flip_docks)
    {
        if (flip_docks && thing.Get<ObjectPoke>() is { } poke)
            foreach (var dock in poke.docks)
            {
                dock.dock_ini_x = thing.GetRequired<ObjectIso>().size_x - 1 - dock.dock_ini_x;
                dock.direction = dock.direction with { X = -dock.direction.X };
            }
        foreach (var part in thing.Components.OfType<Layered>())
            part.Layer = layers.GetValueOrDefault(part.Layer, part.Layer);
        foreach (var collider in thing.All<Collider>())
            collider.IsOn = false;
    }

    const float RiseSeconds = .5f;
    const float FadeSeconds = .2f;

    /// <summary>Lets a coin rise and fade. It doesn't fly to a money bar, because there is none on this side.</summary>
    internal static void CoinCollect(OmniPlayer player, SceneObject coin, Sprite coin_sr)
    {
        player.coins.Enqueue(coin);
        coin_sr.Layer = "Ui";
        coin_sr.SortOrder = 1;
        Tweens
            .To(coin_sr, () => coin_sr.Tint, tint => coin_sr.Tint = tint, coin_sr.Tint.Fade(0), FadeSeconds)
            .Delay(RiseSeconds - FadeSeconds);
        coin.MoveBy(new(0, 50), RiseSeconds)
            .OwnedBy(GenericLogic.instance)
            .Then(() =>
            {
                GenericLogic.instance.CommitDesk(player);
                if (player.coins.TryDequeue(out var oldestCoin) && !oldestCoin.IsDestroyed)
                    oldestCoin.Destroy();
                CustomerManager.instance.GetConsumerCommander(player.consumer_tag_id)?.ByeCustomer();
            });
    }
}
