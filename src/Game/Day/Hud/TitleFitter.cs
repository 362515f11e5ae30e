namespace Kettlorum.Game.Day;

/// <summary>Keeps a title in the top row clear of the player's balance, by shrinking the title if necessary.</summary>
sealed class TitleFitter : Component
{
    const float Gap = 20;

    Label title = null!; // Set in Created.

    protected override void Created()
    {
        title = Object.GetRequired<Label>();
        title.Shrinks = true;
    }

    protected override void LateStep() =>
        title.MaxWidth = Math.Max(1, HudBalanceMesh.instance.LeftEnd - Gap - Object.WorldPosition.X);
}
