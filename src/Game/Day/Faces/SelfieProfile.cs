namespace Kettlorum.Game.Day;

/// <summary>
/// Takes portraits of those who play against each other, one after the other: dresses somebody behind the scenes, points a camera at his nose
/// and hands out the picture by an id. To show one, see <see cref="Portrait"/>.
/// </summary>
public sealed class SelfieProfile : OnePerGame<SelfieProfile>
{
    /// <summary>The player's own.</summary>
    public const string Own = "%local_data%";

    /// <summary>How much of him fits into a frame of 96.</summary>
    const float Radius = 38;

    /// <summary>Larger than life.</summary>
    const float Zoom = 1.2f;

    /// <summary>How long a new face takes until it has settled.</summary>
    const float StillSeconds = .1f;

    /// <summary>A suit that has not come by then does not come.</summary>
    const float LongestWait = 5;

    /// <summary>The way from the neck to the middle of the picture.</summary>
    readonly Vector2 offset = new(.7f, 16);

    readonly string pool_id = "selfie";
    readonly Queue<SelfieDTO> selfieQueue = [];
    readonly Dictionary<string, Picture?> dict_selfies = [];

    /// <summary>What those whom it has are wearing there.</summary>
    readonly Dictionary<string, string> looks = [];
    bool occupied;

    /// <summary>The room in which those who are drawn are dressed. Nobody sees it.</summary>
    SceneObject? cont_player_wrapper;

    /// <summary>A portrait is ready. Without a picture: it could not be taken.</summary>
    public static event Action<string, Picture?>? onRender;

    /// <param name="Clothes">By kind.</param>
    /// <param name="Persist">Can be asked for again.</param>
    sealed record SelfieDTO(string Id, GenderId Gender, Dictionary<string, string> Clothes, bool Persist)
    {
        /// <summary>Others may own what we have never heard of. That is left out.</summary>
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

    protected override void FirstCreated()
    {
        cont_player_wrapper = Object.Child("wardrobe");
        cont_player_wrapper.Add(new FadeGroup { Opacity = 0 });
    }

    /// <param name="datax">A recorded day or a look. Whatever cannot be read gives no picture.</param>
    public void TakeSelfie(string id, string datax, bool persist)
    {
        if (GameplayStorage.Deserialize(datax) is { } storage)
            TakeSelfie(id, storage, persist);
        else
            onRender.TellEach(follower => follower(id, null));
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
        // Each duel has another rival: rather none for a moment than the face of the last one.
        if (persist && looks.GetValueOrDefault(id) != look)
            dict_selfies.Remove(id);
        if (persist)
            looks[id] = look;
        selfieQueue.Enqueue(new(id, gender, worn, persist));
    }

    /// <summary>Null when it was never taken, or not to be kept.</summary>
    public Picture? GetSelfie(string id) => dict_selfies.GetValueOrDefault(id);

    protected override void Step()
    {
        if (!occupied && selfieQueue.TryDequeue(out var next))
            Run(Render(next));
    }

    IEnumerator<object?> Render(SelfieDTO selfie)
    {
        occupied = true;
        var wrapper = cont_player_wrapper!.Child(selfie.Id);
        wrapper.Scale = new(Zoom);
        var face = wrapper.Add(new PlayerFaceSelfie { useBack = false });
        foreach (var kind in OutfitManager.SlotsOf(selfie.Gender))
            PlaceholderManager2.instance.Select(pool_id, kind, selfie.Worn(kind));
        face.Init(pool_id, selfie.Suit);

        var patience = Time.RealNow + LongestWait;
        yield return Wait.Until(() => face.body_created || Time.RealNow > patience);
        yield return Wait.FrameEnd;
        yield return Wait.RealSeconds(StillSeconds);
        var sprite = face.body_created ? Snap(wrapper) : null;
        if (selfie.Persist)
            dict_selfies[selfie.Id] = sprite;
        wrapper.Destroy();
        occupied = false;
        onRender.TellEach(follower => follower(selfie.Id, sprite));
    }

    Picture? Snap(SceneObject wrapper)
    {
        try
        {
            return Snapshot.Round(wrapper, wrapper.Below<Puppet>()!.PointOf("head") + offset * Zoom, Radius);
        }
        catch (Exception fault)
        {
            Log.Error("A portrait could not be taken", fault);
            return null;
        }
    }
}
