/*
 * Assembles the components of the guests that ObjectSpawner creates from the templates LevelGuests
 * hands it. Consumers and arcade guests share the Walker base and differ in tag and Customer type,
 * while wifi guests get a smaller set of their own.
 */
using Kettlorum.Game.IsoSorting;

namespace Kettlorum.Game.Day;

static class GuestTemplates
{
    internal const string ArcadeTag = TagConfig.CUSTOMER_ARCADE;
    internal const string CinemaTag = "Customer_Cinema";

    /// <param name="tag">The <see cref="OmniPlayer.consumer_tag_id"/> of the player whom the guest visits.</param>
    internal static Template Consumer(string tag) =>
        root =>
        {
            root.Add(new Silhouette());
            Walker<CustomerConsumer>(root, tag);
        };

    internal static void Arcade(SceneObject root) => Walker<CustomerArcade>(root, ArcadeTag);

    internal static void Wifi(SceneObject root)
    {
        // These guests appear at a couch instead of walking in, so they get no CustomerMove.
        root.Add(new Stats(StatId.MoveSpeed));
        root.Add(new CustomerWifiFace2());
        root.Add(new CustomerWifi());
    }

    static void Walker<T>(SceneObject root, string tag)
        where T : Customer, new()
    {
        root.Tag = tag;
        root.Add(new SortGroup { Layer = "ObjectIso" });
        root.Add(new ObjectIso { isStatic = false, register = false });
        root.Add(new IsoObjectSorting { isStatic = false });
        root.Add(new Stats(StatId.MoveSpeed));
        root.Add(new CustomerFace2());
        root.Add(new CustomerMove());
        // CustomerFace2 looks up its Customer on each use, so T may be added after it.
        root.Add(new T());
    }
}
