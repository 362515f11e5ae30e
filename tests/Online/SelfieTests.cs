namespace Kettlorum.Tests.Online;

public class SelfieTests : LocalServerTest
{
    readonly List<(string Id, bool HasPicture)> taken = [];

    public SelfieTests() => SelfieProfile.onRender += RecordPicture;

    static SelfieProfile Selfies => SelfieProfile.instance;

    void RecordPicture(string id, Picture? sprite) => taken.Add((id, sprite is not null));

    [Fact]
    public void Portraits_are_taken_one_after_the_other_and_kept_only_on_request()
    {
        Selfies.TakeSelfie("ann", CreateLook(), persist: true);
        Selfies.TakeSelfie(
            "ben",
            """{"gender":"Male","outfit_ids":["Suits_Boy","Wings","Hat_Boy"],"outfit_selections":["suit_of_glass","big"]}""",
            persist: false
        );
        Selfies.TakeSelfie("cid", "no look at all", persist: false);
        Assert.Equal([("cid", false)], taken);
        Play(.15f);
        Assert.Equal([("cid", false), ("ann", true)], taken);
        Play(.15f);
        Assert.Equal([("cid", false), ("ann", true), ("ben", true)], taken);
        Assert.Equal((true, false), (Selfies.GetSelfie("ann") is not null, Selfies.GetSelfie("ben") is not null));
        // Somebody else has taken her place. Until the new portrait is ready, there is none.
        Selfies.TakeSelfie("ann", """{"gender":"Male"}""", persist: true);
        Assert.Null(Selfies.GetSelfie("ann"));
    }

    [Fact]
    public void Suit_that_never_loads_does_not_block_the_next_portrait()
    {
        Loop.Reset();
        SelfieProfile.onRender -= RecordPicture; // The handler is still attached in the first test of a process.
        SelfieProfile.onRender += RecordPicture;
        Template body = static root => root.Add(new Puppet("girl"));
        SceneObject.Build(
            "suits",
            root =>
                root.Add(
                    new AddressableSuitsManager
                    {
                        suits_references =
                        [
                            new("suit_girl_silk", static () => new TaskCompletionSource<AddressableSuit?>().Task),
                            new("suit_girl_default", () => Task.FromResult<AddressableSuit?>(new(body, body))),
                        ],
                    }
                )
        );
        Managers.Build();
        Selfies.TakeSelfie(
            "ann",
            """{"gender":"Female","outfit_ids":["Suits_Girl"],"outfit_selections":["suit_girl_silk"]}""",
            persist: false
        );
        Selfies.TakeSelfie("ben", """{"gender":"Female"}""", persist: false);
        Play(5.5f);
        Assert.Equal([("ann", false), ("ben", true)], taken);
    }

    public override void Dispose()
    {
        SelfieProfile.onRender -= RecordPicture;
        base.Dispose();
    }
}
