namespace Kettlorum.Game.Day;

/// <summary>
/// Takes portraits of players, one after the other. It dresses a hidden body, takes a picture of the head and publishes
/// the picture under an id. To show a portrait, see <see cref="Portrait"/>.
/// </summary>
public sealed class SelfieProfile : OnePerGame<SelfieProfile>
{
    /// <summary>The id of the player's own portrait.</summary>
    public const string OwnId = "%local_data%";

    /// <summary>
    /// The radius of the area that the portrait shows, around the middle of the head. With this radius, the picture
    /// fills the frame of a <see cref="Portrait"/>.
    /// </summary>
    const float Radius = 38;

    /// <summary>The scale of the body, compared with its size in a level.</summary>
    const float Zoom = 1.2f;

    /// <summary>Seconds until the animations of a new body have settled.</summary>
    const float StillSeconds = .1f;

    /// <summary>How long to wait for a suit to load, in seconds. After that, no portrait is taken.</summary>
    const float LongestWait = 5;

    /// <summary>The offset from the neck to the middle of the portrait.</summary>
    readonly Vector2 offset = new(.7f, 16);

    readonly string pool_id = "selfie";
    readonly Queue<SelfieDTO> selfieQueue = [];
    readonly Dictionary<string, Picture?> dict_selfies = [];

    /// <summary>
    /// What each player wears in the stored portrait, by portrait id. If a player's clothes have changed since then,
    /// the portrait is out of date.
    /// </summary>
    readonly Dictionary<string, string> looks = [];
    bool occupied;

    /// <summary>The invisible parent of the bodies that are portrayed.</summary>
    SceneObject? cont_player_wrapper;

    /// <summary>
    /// Raised with the id and the picture when a portrait is ready. The picture is null if it couldn't be taken.
    /// </summary>
    public static event Action<string, Picture?>? onRender;

    /// <param name="Clothes">The names of the clothes, by kind.</param>
    /// <param name="Persist">If true, the portrait is stored, and <see cref="GetSelfie"/> can return it later.</param>
    sealed record SelfieDTO(string Id, GenderId Gender, Dictionary<string, string> Clothes, bool Persist)
    {
        /// <summary>
        /// Returns which item of a kind the player wears. Empty if the item doesn't exist in this version of the game,
        /// which can happen with other players' clothes.
        /// </summary>
        internal string Worn(OutfitManager.OutfitId kind) =>
            Clothes.TryGetValue($"{kind}", out var name)
            && OutfitManager.instance.GetItem(kind)?.GetSelection(name) is not null
                ? name
                : "";

        internal string Suit =>
            Worn(OutfitManager.SlotsOf(Gender)[^1]) is { Length: > 0 } suit
                ? suit
                : OutfitManager.DefaultSuitName(Gender);
    }

    protected override void InstanceCreated()
    {
        cont_player_wrapper = Object.AddChild("wardrobe");
        cont_player_wrapper.Add(new FadeGroup { Opacity = 0 });
    }

    /// <param name="datax">
    /// A serialised recording or outfit. If it can't be read, <see cref="onRender"/> is raised without a picture.
    /// </param>
    public void TakeSelfie(string id, string datax, bool persist)
    {
        if (GameplayStorage.Deserialize(datax) is { } storage)
            TakeSelfie(id, storage, persist);
        else
            onRender.Raise(handler => handler(id, null));
    }

    public void TakeSelfie(string id, GameplayStorage storage, bool persist) =>
        Enqueue(id, storage.GetGender(), storage.GetOutfitSelection(), persist);

    public void TakeSelfie(string id, OmniPlayer omni_player, bool persist)
    {
        var gender = omni_player.GetGender();
        Enqueue(
            id,
            gender,
            OutfitManager.SlotsOf(gender).Select(kind => ($"{kind}", omni_player.GetOutfitSelection(kind))),
            persist
        );
    }

    void Enqueue(string id, GenderId gender, IEnumerable<(string Kind, string Name)> clothes, bool persist)
    {
        var worn = new Dictionary<string, string>();
        foreach (var (kind, name) in clothes)
            worn[kind] = name;
        var look = $"{gender} {string.Join(' ', worn.Values)}";
        // The same id is used for the rival of every duel, so the previous rival's portrait is removed here.
        // Until the new one is ready, no portrait is shown, which is better than the wrong one.
        if (persist && looks.GetValueOrDefault(id) != look)
            dict_selfies.Remove(id);
        if (persist)
            looks[id] = look;
        selfieQueue.Enqueue(new(id, gender, worn, persist));
    }

    /// <summary>Returns null if the portrait hasn't been taken, or wasn't stored.</summary>
    public Picture? GetSelfie(string id) => dict_selfies.GetValueOrDefault(id);

    protected override void Step()
    {
        if (!occupied && selfieQueue.TryDequeue(out var next))
            StartRoutine(Render(next));
    }

    IEnumerator<object?> Render(SelfieDTO selfie)
    {
        occupied = true;
        var wrapper = cont_player_wrapper!.AddChild(selfie.Id);
        wrapper.Scale = new(Zoom);
        var face = wrapper.Add(new PlayerFaceSelfie { useBack = false });
        foreach (var kind in OutfitManager.SlotsOf(selfie.Gender))
            PlaceholderManager2.instance.Select(pool_id, kind, selfie.Worn(kind));
        face.Init(pool_id, selfie.Suit);

        var deadline = Time.RealNow + LongestWait;
        yield return Wait.Until(() => face.body_created || Time.RealNow > deadline);
        yield return Wait.FrameEnd;
        yield return Wait.RealSeconds(StillSeconds);
        var sprite = face.body_created ? Snap(wrapper) : null;
        if (selfie.Persist)
            dict_selfies[selfie.Id] = sprite;
        wrapper.Destroy();
        occupied = false;
        onRender.Raise(handler => handler(selfie.Id, sprite));
    }

    Picture? Snap(SceneObject wrapper)
    {
        try
        {
            return Snapshot.Round(wrapper, wrapper.GetInChildren<Puppet>()!.PointOf("head") + offset * Zoom, Radius);
        }
        catch (Exception fault)
        {
            Log.Error("Taking a portrait failed, so the player is shown without one", fault);
            return null;
        }
    }
}
