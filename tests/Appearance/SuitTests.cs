namespace Kettlorum.Tests.Appearance;

public class SuitTests : Evening
{
    sealed class Face : PlayerFaceBase;

    static Face NewFace() => SceneObject.Build<Face>("face", root => root.Add(new Face()));

    [Fact]
    public void Suit_is_loaded_once_for_all_callers()
    {
        var loads = 0;
        var download = new TaskCompletionSource<AddressableSuit?>();
        SceneObject.Build(
            "suits",
            root =>
                root.Add(
                    new AddressableSuitsManager
                    {
                        suits_references =
                        [
                            new(
                                "suit",
                                () =>
                                {
                                    loads++;
                                    return download.Task;
                                }
                            ),
                        ],
                    }
                )
        );
        Begin();
        var calls = new List<string>();
        Assert.False(AddressableSuitsManager.instance.GetSuit("suit", _ => calls.Add("first")));
        Assert.False(AddressableSuitsManager.instance.GetSuit("suit", _ => calls.Add("second")));
        download.SetResult(new(_ => { }, _ => { }));
        Frame();
        Assert.Equal(["first", "second"], calls);
        Assert.True(AddressableSuitsManager.instance.GetSuit("suit", _ => calls.Add("third")));
        Assert.Equal((1, 3), (loads, calls.Count));

        AddressableSuitsManager.instance.SetPersistentBMOpponent("suit");
        AddressableSuitsManager.instance.Unload();
        Assert.True(AddressableSuitsManager.instance.GetSuit("suit", null));
        AddressableSuitsManager.instance.ReleaseBMOpponent();
        AddressableSuitsManager.instance.Unload();
        Assert.False(AddressableSuitsManager.instance.GetSuit("suit", null));
    }

    [Fact]
    public void Unknown_suit_is_replaced_by_the_default_suit()
    {
        Begin();
        var face = NewFace();
        var calls = new List<string>();
        face.TriggerOnBodyCreated(() => calls.Add("before"));
        Assert.True(face.LoadBody("suit_of_the_emperor", "pool"));
        ExpectError("suit_of_the_emperor");
        face.TriggerOnBodyCreated(() => calls.Add("after"));
        Assert.Equal(("suit_boy_default", "before after"), (face.outfit_id, string.Join(" ", calls)));
    }

    [Fact]
    public void Outfit_pool_keeps_the_latest_choice_for_each_kind_of_clothes()
    {
        Begin();
        var pools = PlaceholderManager2.instance;
        var calls = 0;
        pools.onSelectionChange += pool => calls += pool == "twins" ? 1 : 0;
        pools.Select("twins", OutfitManager.OutfitId.Hat_Boy, "hat_boy_lid");
        pools.Select("twins", OutfitManager.OutfitId.Hair_Boy, "hair_boy_02");
        pools.Select("twins", OutfitManager.OutfitId.Hat_Boy, "hat_boy_crown");
        Assert.Equal(["hat_boy_crown", "hair_boy_02"], pools.GetSelection("twins")!.Values);
        Assert.Equal(3, calls);
        Assert.Null(pools.GetSelection("strangers"));
    }
}
