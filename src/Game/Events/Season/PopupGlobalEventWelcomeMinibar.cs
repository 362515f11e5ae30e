namespace Kettlorum.Game.Events;

/// <summary>Counts what flows into the next cup, beside where the tea ends.</summary>
public sealed class PopupGlobalEventWelcomeMinibar : Component
{
    const float AbovePipe = 36;

    Label txt_progress = null!; // From Created on.

    protected override void Created() => txt_progress = Object.Display("", 17);

    /// <param name="harvest">All the tea there is.</param>
    /// <param name="reached">Where it ends, from the shelf's left.</param>
    internal void OnHarvestUpdate(float harvest, float reached)
    {
        Object.Position = new(reached - Object.Parent!.Size.X / 2, AbovePipe);
        txt_progress.Text = Progress(HarvestEventManager.instance.GetHarvestEvent(), harvest);
    }

    /// <summary>"3/10": of the next cup; of the last one when all are full.</summary>
    internal static string Progress(HarvestEventManager.HarvestEventDTO cups, float harvest)
    {
        var reached = cups.GetMilestone((int)MathF.Floor(harvest), out var index, out var next);
        var from =
            reached is null ? 0
            : next is null ? cups.Milestones[index - 1]
            : reached.target;
        var to = (next ?? reached!).target;
        return $"{Math.Min((int)MathF.Ceiling(harvest), to) - from}/{to - from}";
    }
}
