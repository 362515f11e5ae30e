namespace Kettlorum.Game.Appearance;

/// <summary>
/// Decides which animation a cook plays. Most gestures look different depending on how many hands are carrying a dish,
/// so there are three animations for each: "work", "work-one" and "work-two".
/// </summary>
static class CookMotions
{
    /// <summary>How far a cook with speed 1 walks in a second, in units.</summary>
    const float GroundSpeed = 240;

    /// <summary>The initial value of the parameter "walkSpeed", for a cook with speed 1.</summary>
    const float WalkSpeed = 1.7f;

    /// <summary>
    /// If "walkSpeed" is below this, the cook trudges instead of walking, because of wet clothes or a modifier.
    /// </summary>
    const float TrudgeSpeed = 1.2f;

    static readonly string[] carrySuffixes = ["", "-one", "-two"];

    internal static Controller Controller { get; } = Make();

    static Controller Make()
    {
        var cook = new Controller("cook").SetInitialValue("walkSpeed", WalkSpeed);
        cook.State("stop", Puppets.Motion("stop")).NotifiesHandlers();
        AddIdleStates(cook);
        foreach (var gait in (string[])["walk", "jog", "sprint"])
            AddWalkStates(cook, gait);
        foreach (
            var (trigger, motion) in (ReadOnlySpan<(string, string)>)
                [("isOrder", "order"), ("isWork", "work"), ("isServe", "serve")]
        )
            AddGestureStates(cook, trigger, motion);
        AddOneShotState(cook, "isWrong", "wrong", "wrong");
        AddOneShotState(cook, "isGreet", "greet", "greet");
        // At the start of a day, the trigger "DoIt" plays one of two gestures: a greeting if the parameter "null" is 2,
        // otherwise "lets-do-it".
        cook.State("hello", Puppets.Motion("greet"))
            .NotifiesHandlers("busy")
            .Then("stop")
            .Anywhere()
            .Unless("isWalk")
            .Is("null", 2)
            .On("DoIt")
            .To("hello");
        AddOneShotState(cook, "DoIt", "lets-do-it", "upgrade");
        cook.State("Skill_upgrades", Puppets.Motion("upgrade")).Then("stop");
        AddDanceStates(cook);
        return cook;
    }

    static void AddIdleStates(Controller cook)
    {
        foreach (var (i, fidget) in ((string[])["look", "wipe", "tap", "stretch"]).Index())
            cook.Is("idle", i + 1).To(fidget);
        cook.Is("q", 1).To("carry-one").Is("q", 2).To("carry-two");
        foreach (var fidget in (string[])["look", "wipe", "tap", "stretch"])
            cook.State(fidget, Puppets.Motion($"fidget-{fidget}")).Above("q", 0).To("stop").Then("stop");
        cook.State("carry-one", Puppets.Motion("carry-one"))
            .NotifiesHandlers("carry")
            .Is("q", 0)
            .To("stop")
            .Is("q", 2)
            .To("carry-two");
        cook.State("carry-two", Puppets.Motion("carry-two"))
            .NotifiesHandlers("carry")
            .Is("q", 0)
            .To("stop")
            .Is("q", 1)
            .To("carry-one");
    }

    static void AddWalkStates(Controller cook, string gait)
    {
        for (var heldDishes = 0; heldDishes < carrySuffixes.Length; heldDishes++)
        {
            var motion = Puppets.Motion(heldDishes == 0 ? gait : $"carry{carrySuffixes[heldDishes]}-{gait}");
            var state = gait + carrySuffixes[heldDishes];
            cook.State(state, motion, motion.SpeedOver(GroundSpeed) / WalkSpeed, "walkSpeed")
                .NotifiesHandlers("walk")
                .Unless("isWalk")
                .To("stop");
            cook.Anywhere().When("isWalk").Is("q", heldDishes);
            _ = gait switch
            {
                "sprint" => cook.Is("sprint", 1),
                "walk" => cook.Below("walkSpeed", TrudgeSpeed),
                _ => cook.Is("sprint", 0).Above("walkSpeed", TrudgeSpeed),
            };
            cook.To(state);
        }
    }

    /// <summary>Adds a gesture that continues for as long as the cook is busy.</summary>
    static void AddGestureStates(Controller cook, string trigger, string motion)
    {
        for (var heldDishes = 0; heldDishes < carrySuffixes.Length; heldDishes++)
        {
            cook.State(motion + carrySuffixes[heldDishes], Puppets.Motion(motion + carrySuffixes[heldDishes]))
                .NotifiesHandlers("busy")
                .Unless("isBusy")
                .Then("stop");
            cook.Anywhere().Unless("isWalk").Is("q", heldDishes).On(trigger).To(motion + carrySuffixes[heldDishes]);
        }
    }

    static void AddOneShotState(Controller cook, string trigger, string state, string motion) =>
        cook.State(state, Puppets.Motion(motion))
            .NotifiesHandlers("busy")
            .Then("stop")
            .Anywhere()
            .Unless("isWalk")
            .On(trigger)
            .To(state);

    /// <summary>Adds all dances that celebrate a won day, and two expressions for a lost one.</summary>
    static void AddDanceStates(Controller cook)
    {
        for (var pose = 1; Puppets.Motions.Any(motion => motion.Name == $"cheer-{pose}"); pose++)
            cook.State($"cheer-{pose}", Puppets.Motion($"cheer-{pose}"))
                .NotifiesHandlers("pose")
                .Anywhere()
                .Is("victoryPose", pose)
                .On("victoryPoseReset")
                .To($"cheer-{pose}");
        cook.Anywhere().Is("victoryPose", 0).On("victoryPoseReset").To("stop");
        for (var pose = 1; pose <= 2; pose++)
            cook.State($"lose-{pose}", Puppets.Motion($"lose-{pose}"))
                .NotifiesHandlers("pose")
                .Below("losePose", 1)
                .To("stop")
                .Anywhere()
                .Is("losePose", pose)
                .To($"lose-{pose}");
    }
}
