namespace Kettlorum.Game.Online;

/// <summary>
/// Shows an ID of the recorded day or the bot that the player competes with. Players can read it out to support staff,
/// who find the same text in the log.
/// </summary>
public abstract class RivalLabel : Component
{
    private protected abstract string Rival { get; }

    string Text => $"{Rival}.{Cafe.DayBestMinus1}.{ProductManager.instance.CountLearnedProducts(Cafe.stage_id)}";

    static LevelManager.StageDTO Cafe =>
        LevelManager.instance.GetStage()
        ?? throw new InvalidOperationException("There is no current cafe, so the rival can't be identified.");

    protected override void Started() => Tracking.Log(Text);

    public void ShowText() => Object.GetRequired<Label>().Text = Text;
}

/// <summary>The label for a recorded day. It shows the day's ID in the server's records.</summary>
public sealed class UiLabelMatch : RivalLabel
{
    public OmniPlayerVS vs = OmniPlayerVS.Rival;

    private protected override string Rival => vs.loadedMatch?.match_id ?? "";
}

/// <summary>
/// The label for a bot. It shows the bot's seed and the first letter of its difficulty. The same two values always
/// produce the same bot.
/// </summary>
public sealed class UiLabelSeed : RivalLabel
{
    public OmniPlayerAI ai = OmniPlayerAI.Rival;

    private protected override string Rival => $"{ai.seed}.{ai.difficulty.name[0]}";
}
