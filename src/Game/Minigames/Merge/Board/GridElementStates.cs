namespace Kettlorum.Game.Minigames;

/// <summary>What a thing on the board shows besides itself: that it is chosen, wanted by a guest, tied, or longing for its like.</summary>
public sealed class GridElementStates : Component
{
    const float Pull = 13;
    const float PullSeconds = .3f;
    const float PullAfter = .2f;

    public required GridElement element;

    /// <summary>Before and behind its picture.</summary>
    public required SceneObject front_transform;
    public required SceneObject back_transform;

    /// <summary>Null while they are not shown.</summary>
    SceneObject? yellowlines_effect;
    SceneObject? greend_background_effect;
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
            MergeResourcesManager.GetMaterial("saturation").Put(picture);
    }

    public void SetSelectedElement() => yellowlines_effect ??= Show("yellowLines", front_transform);

    public void SetDisSelectedElement() => Hide(ref yellowlines_effect);

    /// <summary>A guest wants one of these.</summary>
    public void SetGiveElement(bool canGive)
    {
        if (canGive)
            greend_background_effect ??= Show("greenBackground", back_transform);
        else
            Hide(ref greend_background_effect);
    }

    /// <summary>What belongs to the cell stays out of sight on the way.</summary>
    public void InitMove() => SetSeen(false);

    public void EndMove() => SetSeen(true);

    void SetSeen(bool isSeen)
    {
        yellowlines_effect?.Active = isSeen;
        greend_background_effect?.Active = isSeen;
    }

    /// <param name="target">On the board.</param>
    public void SetPullAnimation(Vector2 target)
    {
        var thing = element.pivote;
        var way = MergeGridManager.Direction(element.InitPosition, target);
        EndInactiveState();
        Tweens
            .Sequence(this)
            .Append(thing.MoveTo(way * Pull, PullSeconds))
            .Append(thing.MoveTo(default, PullSeconds).By(Ease.InQuad))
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

    static SceneObject Show(string effect, SceneObject on) =>
        Pool.Of($"merge {effect}", MergeResourcesManager.GetEffectSpawn(effect)).Take(on);

    static void Hide(ref SceneObject? effect)
    {
        if (effect is not null)
            Pool.GiveBack(effect);
        effect = null;
    }
}
