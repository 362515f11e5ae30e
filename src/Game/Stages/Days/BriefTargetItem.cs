namespace Kettlorum.Game.Stages;

/// <summary>
/// One goal of a day: the money that is needed for a number of stars, and the reward for it. Add the goals of a day to
/// a popup with <c>row.Goals(day.GetTargets(), stars)</c>.
/// </summary>
public sealed class BriefTargetItem : Component
{
    internal const float Width = 136;
    internal const float Height = 164;
    internal const float TagWidth = 206;
    internal const float TagHeight = 60;

    const float UnlockSeconds = .5f;

    /// <summary>Colour of a reward that hasn't been won yet.</summary>
    static readonly Color color_txt_reward_lock = Palette.FadedPlum;

    /// <summary>Colour of a reward that has been won.</summary>
    static readonly Color color_txt_reward_unlock = Palette.Espresso;

    readonly Label txt_target;
    readonly Label txt_reward;
    readonly Sprite ico_reward;
    readonly SceneObject ico_lock;
    readonly SceneObject ico_check;

    public CurrencyId reward_id { get; private set; }
    public float reward_value { get; private set; }

    /// <summary>True while the goal hasn't been reached.</summary>
    public bool is_locked { get; private set; }

    /// <summary>
    /// True if the player had already reached the goal, and got its reward, before this attempt at the day.
    /// </summary>
    public bool is_checked { get; private set; }

    /// <summary>True if the goal has just been reached.</summary>
    public bool Is_Just_UnLock { get; private set; }

    /// <param name="root">The object to build the goal on.</param>
    /// <param name="stars">Number of stars for this goal.</param>
    /// <param name="isTag">If true, builds a small version with everything side by side.</param>
    internal BriefTargetItem(SceneObject root, int stars, bool isTag = false)
    {
        root.Nine(isTag ? "row" : "well", isTag ? TagWidth : Width, isTag ? TagHeight : Height);
        var (size, middle) = isTag ? (24f, new Vector2(-58, 13)) : (40f, new Vector2(0, 45));
        for (var i = 0; i < stars; i++)
        {
            var isMiddle = stars == 3 && i == 1;
            root.Picture(
                "star",
                isMiddle ? size * 1.2f : size,
                middle.X + (i - (stars - 1) / 2f) * size * .9f,
                isMiddle ? middle.Y + size / 8 : middle.Y
            );
        }
        var money = root.Line(isTag ? 4 : 8);
        money.Position = isTag ? new(-58, -12) : new(0, 2);
        money.Picture("coin", isTag ? 20 : 34);
        txt_target = isTag ? money.Read("", 17) : money.Display("", 26);

        var reward = root.Line(4);
        reward.Position = isTag ? new(44, 2) : new(0, -48);
        txt_reward = reward.Read("", 19);
        ico_reward = reward.Picture("coin", 28).GetRequired<Sprite>();
        ico_lock = reward.Picture("interface/kit/lock", 24);
        ico_check = reward.Picture("interface/kit/check", 28);
    }

    public void SetData(CurrencyId reward_id, float reward_value, float target_score, bool is_locked, bool is_checked)
    {
        this.reward_id = reward_id;
        this.reward_value = reward_value;
        this.is_locked = is_locked;
        this.is_checked = is_checked;
        txt_target.Words = $"{target_score:N0}";
        txt_reward.Text = $"+{Numbers.Format(reward_value)}";
        var icon = GetSpriteReward(reward_id);
        ico_reward.Object.Active = icon is not null;
        if (icon is not null)
            ico_reward.Show(icon);
        ico_reward.Grey = is_locked ? 1 : 0;
        txt_reward.Tint = is_locked ? color_txt_reward_lock : color_txt_reward_unlock;
        ico_lock.Active = is_locked;
        ico_check.Active = is_checked;
    }

    /// <summary>Returns the icon of a reward, or null if this currency is never a reward for a day.</summary>
    public static string? GetSpriteReward(CurrencyId currency) =>
        currency is CurrencyId.Coins or CurrencyId.Gems or CurrencyId.Ingredients or CurrencyId.TicketsDecos
            ? Pieces.ArtOf(CurrencyIcons.Of(currency))
            : null;

    /// <summary>Marks the goal as reached. Returns false if it was already marked.</summary>
    public bool Unlock()
    {
        if (!is_locked)
            return false;
        is_locked = false;
        Is_Just_UnLock = true;
        ico_lock.ScaleTo(4, UnlockSeconds);
        ico_lock.FadeTo(0, UnlockSeconds);
        Tweens.To(
            txt_reward,
            () => txt_reward.Tint,
            colour => txt_reward.Tint = colour,
            color_txt_reward_unlock,
            UnlockSeconds
        );
        Tweens.To(ico_reward, () => ico_reward.Grey, grey => ico_reward.Grey = grey, 0, UnlockSeconds);
        return true;
    }

    /// <summary>
    /// Pays the reward, if the goal has just been reached. A reward that was paid when the day was played before isn't
    /// paid again.
    /// </summary>
    public void Emit()
    {
        if (!is_locked && !is_checked)
            ParticleRewardManager.instance.Emit(
                reward_id,
                reward_value,
                Object.WorldPosition,
                TrackingAnalManager.SOURCE_PLAY_TARGET,
                pay: true
            );
    }
}

public static class GoalBoxes
{
    /// <summary>Adds the goals of a day, each as a <see cref="BriefTargetItem"/>.</summary>
    /// <param name="box">A row, or a column for small goals.</param>
    /// <param name="targets">The targets for one, two and three stars.</param>
    /// <param name="reached">
    /// How many goals the player had already reached before this attempt. They're ticked, because their rewards have
    /// been paid.
    /// </param>
    /// <param name="areTags">If true, the goals are small.</param>
    public static Box Goals(this Box box, LevelData.LevelTargetDTO[] targets, int reached, bool areTags = false)
    {
        var (width, height) = areTags
            ? (BriefTargetItem.TagWidth, BriefTargetItem.TagHeight)
            : (BriefTargetItem.Width, BriefTargetItem.Height);
        foreach (var (i, target) in targets.Index())
            box.Piece(
                "goal",
                width,
                height,
                goal =>
                    goal.Add(new BriefTargetItem(goal, i + 1, areTags))
                        .SetData(target.reward_id, target.reward_value, target.target_score, i >= reached, i < reached)
            );
        return box;
    }
}
