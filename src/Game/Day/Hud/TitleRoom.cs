namespace Kettlorum.Game.Day;

/// <summary>A title in the top row takes the room that the wallet leaves, and shrinks before it touches it.</summary>
sealed class TitleRoom : Component
{
    const float Distance = 20;

    Label title = null!; // From Created on.

    protected override void Created()
    {
        title = Object.Need<Label>();
        title.Shrinks = true;
    }

    protected override void LateStep() =>
        title.MostWidth = Math.Max(1, HudBalanceMesh.instance.LeftEnd - Distance - Object.WorldPosition.X);
}
