namespace Kettlorum.Tests.World;

public class ShelfTests : Diner
{
    [Fact]
    public void Bin_takes_the_dish_that_was_picked_up_last()
    {
        Open();
        var bin = WorldIso.instance.GetPoke("deco-trash")!;
        Give("Coffee_Usa", "Fries_Usa");
        Use(bin);
        Assert.Equal("Coffee None", Held());
        Use(bin);
        Use(bin);
        Assert.Equal("None None", Held());
    }

    [Fact]
    public void Shelf_keeps_what_the_cook_puts_down_and_gives_it_back()
    {
        Open();
        var shelf = SceneObject.Build<SlotSupport>(
            "shelf",
            static root =>
            {
                root.Add(new SlotSupport { omni_player = Human });
                var places = root.AddChild("places");
                places.Add(new ProductCarryManager());
                for (var i = 0; i < 2; i++)
                    places.AddChild("place", ProductCarry.Build);
            },
            WorldIso.instance.map_tile
        );
        Play(.05f);
        Give("Coffee_Usa", "Fries_Usa");
        Use(shelf);
        Assert.Equal("Fries None", Held());
        Use(shelf);
        Assert.Equal("None None", Held());
        Use(shelf);
        Assert.Equal("Coffee None", Held());
        Give("Muffin_Usa");
        Use(shelf);
        Assert.Equal("Muffin None", Held());
    }

    [Fact]
    public void Money_effect_is_reused_and_the_tray_effect_ends_with_its_last_particle()
    {
        Open();
        var money = EffectsManager.instance.AddEffectWithParameters(EffectId.Money, new(), default)!;
        Assert.Equal("+0", money.GetInChildren<Label>()!.Text);
        var tray = EffectsManager
            .instance.AddEffect(EffectId.EmpoweredTray, default)!
            .GetRequired<EffectEmpoweredTray>();
        Play(1);
        Assert.False(money.Active);
        Assert.Same(
            money,
            EffectsManager.instance.AddEffectWithParameters(
                EffectId.Money,
                new Parameters().AddInt("money", 7),
                default
            )
        );
        Assert.Equal("+7", money.GetInChildren<Label>()!.Text);

        tray.ByeBye();
        Play(.5f);
        Assert.True(tray.Object.Active);
        Play(1);
        Assert.False(tray.Object.Active);
        Assert.True(tray.particle_sparkle.IsEmitting);
    }
}
