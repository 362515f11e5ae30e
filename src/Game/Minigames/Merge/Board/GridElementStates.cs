namespace Kettlorum.Game.Minigames;

/// <summary>
/// Shows the state of an element on the board: selected, wanted by a guest, tied to its cell, or tugging towards
/// another one of its kind.
/// </summary>
public sealed class GridElementStates : Component
{
    const float Pull = 13;
    const float PullSeconds = .3f;
    const float PullAfter = .2f;

    public required GridElement element;

    /// <summary>Holds the effects in front of the element's picture.</summary>
    public required SceneObject front_transform;

    /// <summary>Holds the effects behind the element's picture.</summary>
    public required SceneObject back_transform;

    /// <summary>The mark of a selected element. Null while it isn't shown.</summary>
    SceneObject? yellowlines_effect;

    /// <summary>The mark of an element that a guest wants. Null while it isn't shown.</summary>
    SceneObject? greend_background_effect;

    /// <summary>The string that ties the element to its cell. Null while it isn't shown.</summary>
    SceneObject? webLock_effect;

    protected override void Started()
    {
        if (element.IsLocked)
            SetLocketElement();
    }

    void SetLocketElement()
    {
        webLock_effect ??= Show("webLock", front_transform);
        if (element.pivote.Get<Sprite>() is { } picture)
            MergeResourcesManager.GetMaterial("saturation").ApplyTo(picture);
    }

    public void SetSelectedElement() => yellowlines_effect ??= Show("yellowLines", front_transform);

    public void SetDisSelectedElement() => Hide(ref yellowlines_effect);

    /// <summary>Shows whether a guest wants an element of this kind.</summary>
    public void SetGiveElement(bool canGive)
    {
        if (canGive)
            greend_background_effect ??= Show("greenBackground", back_transform);
        else
            Hide(ref greend_background_effect);
    }

    /// <summary>While the element is moving, hides the marks that show that it's selected or wanted.</summary>
    public void InitMove() => SetSeen(false);

    public void EndMove() => SetSeen(true);

    void SetSeen(bool isSeen)
    {
        yellowlines_effect?.Active = isSeen;
        greend_background_effect?.Active = isSeen;
    }

    /// <param name="target">A position in the board's coordinates.</param>
    public void SetPullAnimation(Vector2 target)
    {
        var picture = element.pivote;
        var direction = MergeGridManager.Direction(element.InitPosition, target);
        EndInactiveState();
        Tweens
            .Sequence(this)
            .Append(picture.MoveTo(direction * Pull, PullSeconds))
            .Append(picture.MoveTo(default, PullSeconds).WithEase(Ease.InQuad))
            .Delay(PullAfter)
            .Loop();
    }

    public void EndInactiveState()
    {
        Tweens.Kill(this);
        element.pivote.Position = default;
    }

    public void DisableStates()
    {
        SetGiveElement(false);
        SetDisSelectedElement();
        EndInactiveState();
    }

    static SceneObject Show(string effect, SceneObject parent) =>
        Pool.Of($"merge {effect}", MergeResourcesManager.GetEffectSpawn(effect)).Rent(parent);

    static void Hide(ref SceneObject? effect)
    {
        if (effect is not null)
            Pool.Return(effect);
        effect = null;
    }
}
