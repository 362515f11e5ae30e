namespace Kettlorum.Game;

/// <summary>A key that opens one of the Valentine cafes. So far it is not to be had.</summary>
public sealed class Valentine26EventManager : OnePerGame<Valentine26EventManager>
{
    public bool IsActiveEvent() => false;

    /// <summary>The player has the key; and has opened a cafe with it.</summary>
    public bool HasReceivedKey => false;
    public bool HasUsedKey;

    public static bool IsValentineStage(StageId stage) => stage is StageId.Valentine or StageId.Valentine21 or StageId.VAL22 or StageId.VAL23 or StageId.VAL24;
}
