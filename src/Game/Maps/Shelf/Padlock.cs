namespace Kettlorum.Game.Maps;

/// <summary>
/// Chains up a button until the player is far enough. Pressing the button before that explains when it will open.
/// </summary>
sealed class Padlock : Component
{
    SceneObject chain = null!;
    Particles links = null!;
    UiInfoButton info = null!;

    bool isBreaking;

    public bool IsOpen { get; private set; }

    /// <param name="button">The button to chain up.</param>
    /// <param name="day">The day of the cafe on which the button is unlocked.</param>
    internal static Padlock On(SceneObject button, int day) => On(button, new Words("bm_locked", ("[0]", $"{day}")));

    /// <param name="button">The button to chain up.</param>
    /// <param name="text">The explanation that appears when the chained button is pressed.</param>
    internal static Padlock On(SceneObject button, Words text)
    {
        var cloud = button.Bubble(bubble => bubble.Display(text, 18), 220, toLeft: false, hangs: true);
        cloud.Y = -28;
        return button.Add(
            new Padlock
            {
                chain = button.Picture(Pieces.Kit + "lock", 34, 18, -16),
                links = button.Add(
                    new Particles
                    {
                        Faces = [Pictures.Get(Pieces.Kit + "dot")],
                        Size = new(8, 16),
                        Life = new(.5f, 1),
                        Speed = new(120, 260),
                        Gravity = new(0, -700),
                        SortOrder = 1,
                    }
                ),
                info = button.Add(new UiInfoButton { cloud = cloud }),
            }
        );
    }

    public void Set(bool isOpen)
    {
        IsOpen = isOpen;
        chain.Active = !isOpen;
    }

    /// <summary>
    /// Animates the breaking of the chain. Does nothing if it's already broken, because a guide calls this, and calls
    /// it again if the player leaves early.
    /// </summary>
    public void BreakOpen()
    {
        if (IsOpen || isBreaking)
            return;
        isBreaking = true;
        SoundManager.instance.PlayFx("unlock-chains");
        chain
            .Shake(5, 1)
            .Then(() =>
            {
                isBreaking = false;
                Set(isOpen: true);
                links.Emit(12);
            });
    }

    public void Explain() => info.OnClick();
}
