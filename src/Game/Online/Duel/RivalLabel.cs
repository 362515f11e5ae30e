namespace Kettlorum.Game.Online;

/// <summary>Names the day that a rival plays. Who helps a player has him read it out, and finds the same words in the log.</summary>
public abstract class RivalLabel : Component
{
    private protected abstract string Rival { get; }

    string Text => $"{Rival}.{Cafe.DayBestMinus1}.{ProductManager.instance.CountLearnedProducts(Cafe.stage_id)}";

    static LevelManager.StageDTO Cafe =>
        LevelManager.instance.GetStage() ?? throw new InvalidOperationException("A duel is played in a cafe.");

    protected override void Started() => Tracking.Log(Text);

    public void ShowText() => Object.Need<Label>().Text = Text;
}

/// <summary>A recorded day: its name in the town's books.</summary>
public sealed class UiLabelMatch : RivalLabel
{
    public OmniPlayerVS vs = OmniPlayerVS.Usual;

    private protected override string Rival => vs.loadedMatch?.match_id ?? "";
}

/// <summary>A cook who thinks for himself: from this seed, and as good as this letter says, he is the same again.</summary>
public sealed class UiLabelSeed : RivalLabel
{
    public OmniPlayerAI ai = OmniPlayerAI.Rival;

    private protected override string Rival => $"{ai.seed}.{ai.difficulty.name[0]}";
}
