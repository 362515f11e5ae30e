namespace Kettlorum.Game;

/// <summary>Enter presses what glows: the one thing of a screen that leads on, wherever the pointer could press it.</summary>
public sealed class EnterKey : OnePerGame<EnterKey>
{
    readonly List<Touchable> found = [];

    protected override void Step()
    {
        if (!Keys.WasPressed(Key.Enter) || TextField.Focused is not null) return;
        Scenes.FindAll<Glowing>().Select(static mark => mark.Object.Need<Button>()).FirstOrDefault(IsInReach)?.Click();
    }

    /// <summary>Nothing lies over it, and it is in use.</summary>
    bool IsInReach(Button button)
    {
        if (!button.IsUsable) return false;
        var thing = button.Object;
        Pointer.FindAt(thing.ToWorld(thing.Corner + thing.Size / 2), found);
        return found is [var top, ..] && (top == button || top.Object.IsBelow(thing));
    }
}

/// <summary>Stands on a button that glows.</summary>
sealed class Glowing : Component;
