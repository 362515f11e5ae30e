namespace Kettlorum.Game.Minigames;

/// <summary>
/// A slot of a <see cref="MiniGameProgressBar"/>. Its prize is taken, next, or still to come. Derive from this class to
/// give it another look.
/// </summary>
public class MiniGameProgressBarSlot : Component
{
    public required Label prize_txt;
    public required SceneObject currencie_img;

    /// <summary>Visible once the prize is taken.</summary>
    public required SceneObject check_obj;

    /// <summary>The sound effect for taking the prize.</summary>
    public string onUnlock_fx_id = "";

    public MiniGameProgressBarRewardDTO prize { get; private set; } = new("", 0);

    public virtual void SetData(bool isComplete, int order, bool isCurrent, MiniGameProgressBarRewardDTO prize)
    {
        this.prize = prize;
        currencie_img.Need<Sprite>().Show(Pieces.ArtOf(GamePrizes.IconOf(prize.id)));
        prize_txt.Text = GamePrizes.Amount(prize.id, prize.ammount);
        SetState(isComplete, isCurrent);
    }

    public virtual void SetState(bool isComplete, bool isCurrent) => check_obj.Active = isComplete;

    /// <summary>Shows the prize as taken.</summary>
    public virtual void UnLock()
    {
        MiniGameManager.instance.PlayFx(onUnlock_fx_id);
        SetState(isComplete: true, isCurrent: false);
    }
}
