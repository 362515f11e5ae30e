namespace Kettlorum.Tests.Machines;

/// <summary>The resources of a cafe are loaded and unloaded with it, and each request finds the right source.</summary>
public class CafeThingsTests : Evening
{
    static DLCManager Things => DLCManager.instance;

    readonly List<string> answers = [];

    void Load(StageId cafe)
    {
        Things.Load(cafe, DLCManager.ResourceId.All, () => answers.Add("here"), () => answers.Add("failed"));
        Play(.5f);
    }

    [Fact]
    public void Cafe_brings_its_resources_and_the_next_one_replaces_them()
    {
        Opening.Begin();
        Play(.1f);
        Assert.Null(Things.GetMap());
        Load(StageId.Usa);
        Assert.Equal(["here"], answers);
        Assert.NotNull(Things.GetMap());
        Assert.NotNull(Things.GetLevelBack());
        Assert.NotNull(Things.GetSpot("MacCoffee_Usa", 1));
        Assert.NotNull(Things.GetProductIco("Coffee_Usa"));
        Load(StageId.FTR);
        Assert.Equal(["here", "failed"], answers);
        Assert.Null(Things.GetMap());
    }

    [Fact]
    public void Resource_module_answers_where_no_cafe_does_and_before_the_cafe_while_it_is_active()
    {
        Begin();
        Template truck = static _ => { },
            floor = static _ => { },
            common = static _ => { };
        var module = new Truck(truck);
        Things.modules = [module];
        Things.spot_spawner_commons = new() { spots2 = [new("Wifi", [common])] };
        Things.spot_spawner_commons.Init();

        Assert.Equal((truck, null, common), (Things.GetSpot("Grill", 1), Things.GetMap(), Things.GetSpot("Wifi", 0)));
        Things.dlc_res = new() { map_tile = floor, spot_spawner = new() };
        Assert.Equal((null, floor, common), (Things.GetSpot("Grill", 1), Things.GetMap(), Things.GetSpot("Wifi", 0)));
        module.IsOn = true;
        Assert.Equal(truck, Things.GetMap());
    }

    sealed class Truck(Template template) : DlcModule, IDlcModuleStage
    {
        internal bool IsOn;

        public override bool CanExecute() => IsOn;

        public Template? GetSpot(string Id, int level) => Id == "Grill" ? template : null;

        public Template? GetMap() => template;

        public SpotIcoSpawner.SpotIcoDTO? GetSpotIco(string id) => null;

        public ProductIcoSpawner.ProductIcoDTO? GetProductIco(string id) => null;

        public Picture? GetThumb(string spot_id, int level) => null;

        public SpriteDict? GetBurnedScenery() => null;

        public SpriteDict? GetBurnedThumbs() => null;
    }
}
