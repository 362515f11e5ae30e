namespace Kettlorum.Game.Interface;

/// <summary>A speech bubble that pops up, and disappears by itself after a while.</summary>
public sealed class UiPopMessage : Component
{
    const float PopSeconds = .3f;

    public required Group cg;
    public required Label text;

    /// <summary>False while a message is shown, because there's only room for one.</summary>
    public bool canShowMessage = true;

    protected override void Created() => Hide();

    /// <param name="DelayTime">Seconds until the bubble pops up.</param>
    /// <param name="ViewTime">Seconds for which it stays.</param>
    /// <param name="localizaton_id">The text.</param>
    public void ShowMessage(float DelayTime, float ViewTime, Words localizaton_id)
    {
        if (!canShowMessage)
            return;
        canShowMessage = false;
        text.Text = $"{localizaton_id}";
        Object.Scale = default;
        cg.Reveal(true);
        Tweens
            .Sequence(this)
            .AppendPause(DelayTime)
            .Append(Object.ScaleTo(1, PopSeconds).WithEase(Ease.OutBack))
            .AppendPause(ViewTime)
            .Append(Object.ScaleTo(0, PopSeconds).WithEase(Ease.InBack))
            .Then(Hide);
    }

    /// <summary>
    /// Shows a text until <see cref="LetGo"/> is called, for example when the pointer leaves. Does nothing while
    /// another message is shown.
    /// </summary>
    public void Hold(Words words)
    {
        if (!canShowMessage)
            return;
        isHeld = true;
        text.Text = $"{words}";
        Object.Scale = Vector2.One;
        cg.Reveal(true);
    }

    public void LetGo()
    {
        if (isHeld && canShowMessage)
            Hide();
        isHeld = false;
    }

    bool isHeld;

    void Hide()
    {
        cg.Reveal(false);
        canShowMessage = true;
    }
}
