namespace Kettlorum.Game.Maps;

/// <summary>
/// A button that gently moves back and forth, to show the direction in which it takes the player. It's only visible
/// while it's needed.
/// </summary>
public sealed class FlotingButtonBack : Component
{
    const float FadeSeconds = .1f;
    const float FloatSeconds = .5f;
    const float FloatBy = 5;

    Group canvasGroup = new();
    float basePos;
    bool isVisible;
    int currentDirection;

    protected override void Created()
    {
        canvasGroup = Object.Add(
            new Group
            {
                Opacity = 0,
                Interactable = false,
                BlocksPointer = false,
            }
        );
        basePos = Object.X;
    }

    /// <param name="direction">The direction in which the button leads: 1 to the right, -1 to the left.</param>
    public void SetVisible(bool visible, int direction)
    {
        if (visible == isVisible && direction == currentDirection)
            return;
        isVisible = visible;
        currentDirection = direction;
        Tweens.Kill(this);
        Object.X = basePos;
        Object.FadeTo(visible ? 1 : 0, FadeSeconds);
        canvasGroup.Interactable = visible;
        canvasGroup.BlocksPointer = visible;
        if (visible)
            StartFloating(direction);
    }

    void StartFloating(int direction) =>
        Object
            .MoveXTo(basePos + FloatBy * direction, FloatSeconds)
            .WithEase(Ease.Linear)
            .Loop(yoyo: true)
            .OwnedBy(this);
}
