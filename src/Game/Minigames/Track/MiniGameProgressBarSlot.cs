namespace Kettlorum.Game.Minigames;

/// <summary>
/// A slot of a <see cref="MiniGameProgressBar"/>. It shows one prize, and whether the player has taken it. Derive from
/// this class to change how a slot looks.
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
        currencie_img.GetRequired<Sprite>().Show(Pieces.ArtOf(GamePrizes.IconOf(prize.id)));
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
