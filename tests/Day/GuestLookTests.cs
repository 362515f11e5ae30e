namespace Kettlorum.Tests.Day;

public class GuestLookTests : Evening
{
    static string[] GuestColours(string suitId)
    {
        var suit = SuitsCustomerManager.instance.GetSuit(suitId)!;
        var guest = new SceneObject("guest", null);
        return
        [
            guest.AddChild("front", suit.fab_front).GetRequired<Puppet>().Colours,
            guest.AddChild("back", suit.fab_back).GetRequired<Puppet>().Colours,
        ];
    }

    [Fact]
    public void Guests_in_the_same_clothes_differ_in_colour_but_look_alike_from_front_and_back()
    {
        Begin();
        var guests = Enumerable.Range(0, 20).Select(_ => GuestColours("office")).ToList();
        Assert.All(guests, static guest => Assert.Equal(guest[0], guest[1]));
        Assert.True(guests.Select(static guest => guest[0]).Distinct().Count() > 5);
        Assert.All(
            Enumerable.Range(0, 20),
            static _ => Assert.Matches("hair:#(C9BCD3|F4ECF2) ", GuestColours("grandma")[0])
        );
    }

    [Fact]
    public void Guests_clothes_are_free_again_once_the_guest_is_gone()
    {
        Begin();
        var guest = SceneObject.Build<CustomerMapFace>("guest", static root => root.Add(new CustomerMapFace()));
        guest.Init(""); // Makes the guest change clothes.
        Assert.Single(SuitsCustomerManager.instance.suits, static suit => suit.isUsing);
        guest.Object.Destroy();
        Loop.RunFrame(.1f);
        Assert.DoesNotContain(SuitsCustomerManager.instance.suits, static suit => suit.isUsing);
    }
}
