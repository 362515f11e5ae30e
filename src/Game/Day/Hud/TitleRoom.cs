namespace Kettlorum.Game.Day;

/// <summary>Keeps a title in the top row clear of the player's balance, by shrinking the title if necessary.</summary>
sealed class TitleRoom : Component
{
    const float Distance = 20;

    Label title = null!; // Set in Created.

    protected override void Created()
    {
        title = Object.Need<Label>();
        title.Shrinks = true;
    }

    protected override void LateStep() =>
        title.MostWidth = Math.Max(1, HudBalanceMesh.instance.LeftEnd - Distance - Object.WorldPosition.X);
}
