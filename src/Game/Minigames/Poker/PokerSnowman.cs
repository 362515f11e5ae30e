namespace Kettlorum.Game.Minigames;

/// <summary>
/// The snowman, whose face always shows the truth: with a worthless hand he melts, and with any other he stays cool.
/// </summary>
sealed class PokerSnowman : Component
{
    const float LineSeconds = 3;
    const float DripSeconds = 1.2f;

    Sprite face = null!;
    SceneObject speech = null!;
    Label line = null!;

    protected override void Created()
    {
        face = Object.Art("poker/snowman", "cool", 233).GetRequired<Sprite>();
        Object.Box().Speech("poker_choose", 270).Get(out speech).Get(out line).At(284, 19);
    }

    protected override void Started() => Every(DripSeconds, Drip);

    void Drip()
    {
        if (face.State == "melts")
            face.Object.PunchScale(new(.01f, -.02f), .5f, vibrato: 2);
    }

    internal string Face => face.State ?? "cool";

    /// <summary>Asks the player to choose a stocking.</summary>
    internal void AskForBet(string text)
    {
        face.State = "wins";
        Say(text);
    }

    /// <param name="state">The state of his face: "thinks", "cool", "melts", "wins" or "beaten".</param>
    /// <param name="lines">
    /// The key of a list of texts, from which he says a random one. If null, <paramref name="state"/> is used.
    /// </param>
    internal void ShowMood(string state, string? lines = null)
    {
        face.State = state;
        Say(new RandomSelector<string>(PokerGameManager.instance.Table.Lines[lines ?? state]).Select(1)[0]);
        After(LineSeconds, HideSpeech, nameof(HideSpeech));
    }

    void Say(string text)
    {
        CancelCalls(nameof(HideSpeech));
        LocalizationManager.instance.LocalizeText(line, text);
        speech.Active = true;
    }

    void HideSpeech() => speech.Active = false;
}
