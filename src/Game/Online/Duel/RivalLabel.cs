namespace Kettlorum.Game.Online;

/// <summary>
/// Identifies the day that an opponent plays. Players can read it out to support staff, who find the same text in the
/// log.
/// </summary>
public abstract class RivalLabel : Component
{
    private protected abstract string Rival { get; }

    string Text => $"{Rival}.{Cafe.DayBestMinus1}.{ProductManager.instance.CountLearnedProducts(Cafe.stage_id)}";

    static LevelManager.StageDTO Cafe =>
        LevelManager.instance.GetStage() ?? throw new InvalidOperationException("A duel is played in a cafe.");

    protected override void Started() => Tracking.Log(Text);

    public void ShowText() => Object.Need<Label>().Text = Text;
}

/// <summary>A recorded day: its ID in the server's records.</summary>
public sealed class UiLabelMatch : RivalLabel
{
    public OmniPlayerVS vs = OmniPlayerVS.Usual;

    private protected override string Rival => vs.loadedMatch?.match_id ?? "";
}

/// <summary>
/// A bot. The same seed and the same letter, which stands for its difficulty, always give the same bot.
/// </summary>
public sealed class UiLabelSeed : RivalLabel
{
    public OmniPlayerAI ai = OmniPlayerAI.Rival;

    private protected override string Rival => $"{ai.seed}.{ai.difficulty.name[0]}";
}
