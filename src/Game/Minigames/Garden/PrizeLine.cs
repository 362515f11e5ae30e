namespace Kettlorum.Game.Minigames;

/// <summary>
/// Builds a line between two posts. The prizes of a game hang from it on tags, which slide to the left as the player
/// wins prizes. Only the last tag has a fixed place.
/// </summary>
static class PrizeLine
{
    /// <summary>
    /// How many tags are visible at once. The visible width also includes a small margin, because the first tag may be
    /// enlarged.
    /// </summary>
    const int VisiblePrizes = 5;

    const float Spacing = 76;
    const float Margin = 3;
    const float Window = VisiblePrizes * Spacing + Margin;

    internal static MiniGameProgressBar Build(
        SceneObject parent,
        IReadOnlyList<MiniGameProgressBarRewardDTO> prizes,
        int complete,
        string reachedSound,
        string takenSound
    )
    {
        parent.Art("interface/games/line");
        var window = parent.AddChild("window");
        window.Size = new(Window, 140);
        window.X = -58;
        window.Add<ClipGroup>();
        var last = parent.AddChild("last");
        last.X = 190;
        var bar = parent.Add(
            new MiniGameProgressBar
            {
                progressBarSlot_prefab = tag => Tag(tag, takenSound),
                Slots_content = window.AddChild("tags"),
                finalSlot_content = last,
                sizeSlots = Spacing,
                visibleTakenPrizes = 2,
                limitContent = Math.Max(0, prizes.Count - 1 - VisiblePrizes) * Spacing,
                CompleteTarget_playFX = reachedSound,
            }
        );
        bar.Slots_content.X = (Spacing - Window) / 2 + Margin;
        bar.Init(prizes, complete);
        return bar;
    }

    static void Tag(SceneObject root, string takenSound)
    {
        var tag = root.AddChild("tag");
        var face = tag.Art("interface/games/tag", "later", 70);
        root.Add(
            new PrizeTag
            {
                face = face.GetRequired<Sprite>(),
                currencie_img = face.Picture("gift", 35, 0, 4),
                prize_txt = face.Read("", 15, y: -22),
                check_obj = face.Picture(Pieces.Kit + "check", 28, 24, -30),
                onUnlock_fx_id = takenSound,
            }
        );
    }

    /// <summary>
    /// A tag on the line. It's green with a tick once its prize is taken. The tag of the next prize is yellow and
    /// larger.
    /// </summary>
    sealed class PrizeTag : MiniGameProgressBarSlot
    {
        const float Large = 1.17f;
        const float FlipSeconds = .3f;
        const float Top = 50;

        public required Sprite face;

        bool isLast;

        public override void SetData(bool isComplete, int order, bool isCurrent, MiniGameProgressBarRewardDTO prize)
        {
            isLast = Object.Parent?.Name == "last";
            base.SetData(isComplete, order, isCurrent, prize);
        }

        public override void SetState(bool isComplete, bool isCurrent)
        {
            base.SetState(isComplete, isCurrent);
            face.State =
                isComplete ? "won"
                : isCurrent ? "next"
                : isLast ? "last"
                : "later";
            var scale = !isComplete && (isCurrent || isLast) ? Large : 1;
            face.Object.Scale = new(scale);
            // Keeps the top of the tag on the line, whatever its size.
            face.Object.Y = Top - 44 * scale;
        }

        public override void UnLock()
        {
            var tag = face.Object.Parent!;
            tag.ScaleTo(new Vector2(0, 1), FlipSeconds / 2)
                .WithEase(Ease.InQuad)
                .Then(() =>
                {
                    base.UnLock();
                    tag.ScaleTo(1, FlipSeconds / 2).WithEase(Ease.OutQuad);
                });
        }
    }
}
