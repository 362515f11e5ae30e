/*
 * Checks the wifi corner: guests sit on the couch, pay after their stay, and lose patience while
 * the router is failing. Seat puts a simple guest on the couch of the opened cafe, Router.Fail and
 * Router.Fix switch the trouble on and off, and the results are read from the couch and the day's
 * earnings. The later cases click the router and its error signs, and count how often the wifi
 * fails by itself.
 */
namespace Kettlorum.Tests.Machines;

public class WifiTests : Diner
{
    /// <summary>
    /// Looked up anew at each use, so it belongs to the cafe that is open now. It fails if no cafe
    /// with a wifi corner has been opened.
    /// </summary>
    static WifiCouchSpot Couch => WorldIso.instance.GetObject("spot-wifi0")!.GetInChildren<WifiCouchSpot>()!;
    static SpotDTO Corner => SpotManager.instance.GetItem("Wifi")!;
    static int Price => Corner.fab_data!.GetRequired<WifiSpotData>().GetProperties(Corner.GetLevel())!.price;
    static WifiRouter Router => WorldIso.instance.GetObject("spot-router")!.GetRequired<WifiRouter>();

    /// <summary>A guest's face without pictures. It records the last property that was switched on or off.</summary>
    sealed class Face : Component, IObjectFace
    {
        public string Props { get; private set; } = "";
        public float Speed { get; set; }

        public void Init(string pool_id) { }

        public void Walk(Vector2 dir) { }

        public void Stop() { }

        public void Stop(Vector2 dir) { }

        public void SetProp(string name, bool value) => Props = $"{name} {value}";

        public void SetProp(string name, int value) { }
    }

    /// <summary>
    /// Builds a guest from the components that the couch needs and seats him at once. The couch
    /// must be free.
    /// </summary>
    static Face Seat()
    {
        var guest = SceneObject.Build(
            "guest",
            static root =>
            {
                root.Add(new Stats(StatId.MoveSpeed));
                root.Add(new Face());
                root.Add(new CustomerWifiFace2());
                root.Add(new CustomerWifi());
            }
        );
        Couch.SitCustomer(guest.GetRequired<CustomerWifi>());
        return guest.GetRequired<Face>();
    }

    /// <summary>
    /// A stay takes 15 seconds of working wifi, and patience lasts 5 seconds without it. A failure
    /// from 10 to 13 therefore moves the end to 18, while one that begins at 10 and goes on drives
    /// the guest away at 15. A time of 100 is never reached.
    /// </summary>
    [Theory]
    [InlineData(100, 100, 15, true)] // The wifi never breaks.
    [InlineData(0, 100, 5, false)] // The wifi is broken all the time.
    [InlineData(10, 100, 15, false)]
    [InlineData(10, 13, 18, true)] // The repair calms the guest, who stays for the rest of the time.
    public void Wifi_guest_pays_after_a_while_unless_the_wifi_stays_broken(
        float breaksAt,
        float repairedAt,
        float leavesAt,
        bool pays
    )
    {
        Open();
        Seat();
        // Steps of half a second hit the whole seconds of the events exactly. The last step is cut
        // short to stop .2 seconds before the guest leaves: for 5, the steps end at 4.5 and .3
        // seconds follow.
        for (var second = 0f; second < leavesAt - .2f; second += .5f)
        {
            if (second == breaksAt)
                Router.Fail();
            if (second == repairedAt)
                Router.Fix();
            Play(Math.Min(.5f, leavesAt - .2f - second));
        }
        Assert.False(Couch.IsSitAvailable());
        Play(.4f);
        Assert.True(Couch.IsSitAvailable());
        Assert.Equal(pays ? Price : 0, Day.Earned.Sum());
        Assert.Equal(pays ? Price : 0, Human.GetStat("coin_wifi"));
        Seat(); // The next guest has full patience again.
        // Both waits end just short of their limits of 5 and 15 seconds. If the new guest had
        // inherited lost patience or time from the last one, the couch would be free by now.
        Router.Fail();
        Play(4.8f);
        Router.Fix();
        Play(14.8f);
        Assert.False(Couch.IsSitAvailable());
    }

    [Theory]
    [InlineData("timeout", false)]
    [InlineData("complete", true)]
    public void Wifi_guests_pay_and_leave_at_the_end_of_the_day(string code, bool atOnce)
    {
        Open();
        Seat();
        Play(1);
        Day.GameStop(code);
        Assert.Equal(atOnce ? Price : 0, Day.Earned.Sum());
        Play(1.2f);
        // A guest who has paid at once must not pay a second time, so the sum is one price in both
        // cases.
        Assert.Equal(Price, Day.Earned.Sum());
    }

    public static TheoryData<StageId> Cafes => [.. CafeList.All];

    /// <summary>Players click where the hopping sign was a moment ago.</summary>
    [Fact]
    public void Hopping_error_sign_can_be_clicked_anywhere_on_its_way()
    {
        Open(level: 2);
        Play(1);
        foreach (var sign in Router.Object.All<WifiFailAlert>().Select(static sign => sign.Object).ToList())
        {
            Vector2 rest = sign.Parent!.WorldPosition,
                peak = rest + new Vector2(0, 25);
            // Fails the router anew for each try and taps at different moments of the hop. Both
            // ends of the way must work, wherever the sign is just then.
            for (var delay = .1f; delay < 1.3f; delay += .2f)
                foreach (var place in (ReadOnlySpan<Vector2>)[rest, peak])
                {
                    Router.Fail();
                    Play(delay);
                    Tap(place);
                    Assert.Equal((false, false), (Router.is_failing, Cook.Move.IsQueued));
                }
        }
    }

    /// <summary>The signs cover whatever is behind the router, which is different in each cafe.</summary>
    [Theory, MemberData(nameof(Cafes))]
    public void Clicking_the_router_or_its_signs_repairs_the_wifi_without_moving_the_cook(StageId cafe)
    {
        Open(level: 2, cafe: cafe);
        Play(1);
        // While the wifi works, clicks go to what is behind the router.
        Assert.NotSame(Router, Scenes.Find<InputRayCaster>()!.FindAt(Router.Object.WorldPosition + new Vector2(0, 30)));
        Router.Fail();
        Play(.5f);
        var signs = Router
            .Object.All<WifiFailAlert>()
            .Select(static sign => sign.Object.GetRequired<Sprite>())
            .ToList();
        // Tries a grid of 7 by 7 points around each sign, 4 units apart and so up to 12 units from
        // its position. Points outside the router's collider don't count. The hit may be a child
        // of the router.
        foreach (
            var place in from sign in signs
            from x in Enumerable.Range(-3, 7)
            from y in Enumerable.Range(-3, 7)
            select sign.Object.WorldPosition + new Vector2(x, y) * 4
        )
            if (Router.Object.GetRequired<Collider>().Covers(place))
                Assert.Same(
                    Router,
                    ((Component)Scenes.Find<InputRayCaster>()!.FindAt(place)!).Object.GetInParents<WifiRouter>()
                );
        foreach (var part in (Component[])[Router, .. signs])
        {
            // Each tap repairs the wifi, so it has to fail again before the next part is tried.
            if (!Router.is_failing)
                Router.Fail();
            Play(.5f);
            Assert.False(Couch.CanSit());
            Tap(part.Object.WorldPosition + (part == Router ? new(0, 30) : default));
            Assert.Equal((true, false), (Couch.CanSit(), Cook.Move.IsQueued));
            Play(1);
        }
    }

    [Fact]
    public void Wifi_breaks_exactly_as_often_as_its_level_says()
    {
        Open(change: static () =>
        {
            Corner.fab_data!.GetRequired<WifiSpotData>().properties = [new(.25f, 4, 2)];
            // On the first day, the wifi can't break at all.
            LevelManager.instance.GetStage()!.Day = 2;
        });
        var failures = 0;
        for (var i = 0; i < 8; i++)
        {
            Play(15.05f);
            if (!Router.is_failing)
                continue;
            failures++;
            Router.Fix();
        }
        // Eight rounds at a rate of .25 make exactly two failures, so the rate is kept as a fixed
        // share and not left to luck.
        Assert.Equal(2, failures);
    }
}
