namespace Kettlorum.Game.Day;

/// <summary>
/// The state machines that decide which animation a guest plays. Guests who stand and wait show their moods.
/// </summary>
static class GuestAnimations
{
    /// <summary>Animations that guests play now and then during a long wait, until they are annoyed.</summary>
    static readonly string[] fidgets = ["fidget-look", "fidget-tap", "fidget-stretch", "greet"];

    /// <param name="groundSpeed">
    /// How far a guest with speed 1 walks per second, in units. Neighbouring cells are about 24 units apart.
    /// </param>
    static Controller Walking(float groundSpeed)
    {
        // WalkingFace sets "walkSpeed" to twice the guest's speed.
        const float normalWalkSpeed = 2;
        var walk = Puppets.Motion("walk");
        var guest = new Controller("guest")
            .SetInitialValue("walkSpeed", normalWalkSpeed)
            .SetInitialValue("mood", (int)GuestMood.Happy);
        guest.State("stop", Puppets.Motion("stop")).NotifiesHandlers();
        AddWaitStates(guest);
        foreach (var fidget in fidgets)
            guest.State(fidget, Puppets.Motion(fidget)).NotifiesHandlers().Then("stop");
        guest
            .State("walk", walk, walk.SpeedOver(groundSpeed) / normalWalkSpeed, "walkSpeed")
            .NotifiesHandlers()
            .Unless("isWalk")
            .To("stop")
            .Anywhere()
            .When("isWalk")
            .To("walk");
        guest
            .State("pay", Puppets.Motion("greet"))
            .Unless("isPay")
            .Then("stop")
            .Anywhere()
            .Unless("isWalk")
            .When("isPay")
            .To("pay");
        AddReactionState(guest, "isArrive", "arrive", "arrive", "stop");
        AddReactionState(guest, "isWrong", "wrong", "wrong", "stop");
        AddReactionState(guest, "isComplete", "complete", "thank", null);
        AddReactionState(guest, "isExit", "exit", "greet", null);
        AddReactionState(guest, "isRage", "rage", "rage", "fume");
        return guest.State("fume", Puppets.Motion("wait-furious"));
    }

    /// <summary>
    /// Adds a standing animation for each mood, and the transitions from there to <see cref="fidgets"/>.
    /// </summary>
    static void AddWaitStates(Controller guest)
    {
        var moods = Enum.GetValues<GuestMood>();
        foreach (var mood in moods)
            guest.Is("mood", (int)mood).To($"wait-{mood.Name()}");
        foreach (var mood in moods)
        {
            guest.State($"wait-{mood.Name()}", Puppets.Motion($"wait-{mood.Name()}")).NotifiesHandlers("stop");
            foreach (var other in moods)
                if (other != mood)
                    guest.Is("mood", (int)other).To($"wait-{other.Name()}");
            for (var i = 0; i < fidgets.Length && mood > GuestMood.Annoyed; i++)
                guest.Is("idle", i + 1).To(fidgets[i]);
        }
    }

    static void AddReactionState(Controller guest, string trigger, string state, string animation, string? next)
    {
        guest.State(state, Puppets.Motion(animation)).NotifiesHandlers();
        if (next is not null)
            guest.Then(next);
        guest.Anywhere().On(trigger).To(state);
    }

    internal static readonly Controller Guest = Walking(groundSpeed: 24 / CustomerMove.TileSeconds);

    /// <summary>The animations of a guest who sits on a couch with a laptop.</summary>
    internal static readonly Controller Sitter = new Controller("sitter")
        .State("normal", Puppets.Motion("couch"))
        .NotifiesHandlers()
        .When("isAngry")
        .To("angry")
        .On("isNormalLoop")
        .To("normal")
        .State("angry", Puppets.Motion("couch"), speed: 2)
        .NotifiesHandlers()
        .Unless("isAngry")
        .To("normal")
        .On("isAngryLoop")
        .To("angry");
}
