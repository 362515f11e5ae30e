namespace Kettlorum.Game.Events;

/// <summary>Shows the progress towards the next cup in numbers, at the point that the tea has reached.</summary>
public sealed class PopupGlobalEventWelcomeMinibar : Component
{
    const float AbovePipe = 36;

    Label txt_progress = null!;

    protected override void Created() => txt_progress = Object.Display("", 17);

    /// <param name="harvest">The amount of tea, in tokens.</param>
    /// <param name="reached">How far the tea reaches, measured from the left edge of the shelf.</param>
    internal void OnHarvestUpdate(float harvest, float reached)
    {
        Object.Position = new(reached - Object.Parent!.Size.X / 2, AbovePipe);
        txt_progress.Text = Progress(HarvestEventManager.instance.GetHarvestEvent(), harvest);
    }

    /// <summary>
    /// Returns the progress towards the next cup, such as "3/10". If all cups are full, returns the progress towards
    /// the last one.
    /// </summary>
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
