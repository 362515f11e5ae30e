namespace Kettlorum.Game.Lessons;

/// <summary>Removes the chain from the button that leads to the decorations, and lets the player press it.</summary>
public sealed class GuideElementDecosPart1 : GuideElement
{
    const float Seconds = 1.5f;
    const float PressSeconds = .1f;

    Button btn_guide_map = null!;

    protected override void Created()
    {
        base.Created();
        btn_guide_map = ButtonOver(0, OnClick);
        btn_guide_map.Interactable = false;
    }

    internal override void BreakOff() => ButtonDecos.instance?.UnLock();

    public override void Show() => RunSteps(Steps());

    IEnumerator<object?> Steps()
    {
        o_holes[0].Show(HoleStartScale, PopSeconds);
        var left = Seconds;
        if (ButtonDecos.instance is { is_unlock: false } decoration)
        {
            yield return Wait.Seconds(PopSeconds);
            decoration.UnLock();
            left -= PopSeconds;
        }
        yield return Wait.Seconds(left);
        btn_guide_map.Interactable = true;
        Offer(0);
    }

    public void OnClick()
    {
        btn_guide_map.Interactable = false;
        After(PressSeconds, Enter);
    }

    void Enter()
    {
        ButtonDecos.instance?.OnClick();
        End();
    }
}

/// <summary>
/// Explains the decoration screen: the progress bar, where the decoration tickets are shown, and how to look around. A
/// player who hasn't decorated this cafe yet gets the tickets for its first level. If the cafe already has decorations,
/// the progress bar first fills up to their level.
/// </summary>
public sealed class GuideElementDecosPart2 : GuideElement
{
    const float ExtraTickets = 10;
    const float TooltipPause = .4f;
    const float Pause = .5f;

    /// <summary>The vertical position of the host, who stands above the progress bar and its prices.</summary>
    const float HostHeight = -112;

    /// <summary>The vertical position of the hand, which is above the host.</summary>
    const float HandHeight = 64;

    /// <summary>True if the camera could be moved before the lesson began.</summary>
    bool lastStateMoveCamera;

    TutoHandTool? hand_tool;

    static DecosHudManager Hud => DecosHudManager.instance;
    static UiInfoButton? Tickets => HudBalanceMesh.instance.GetHudItem(CurrencyId.TicketsDecos)?.btn_info;

    static LevelManager.StageDTO Cafe =>
        LevelManager.instance.GetStage() ?? throw new InvalidOperationException("The player isn't in a cafe.");

    static int Level => SpotManager.instance.GetItem(Cafe.beauty_id)?.GetLevel(Cafe.stage_id) ?? 0;

    internal override void GrantPresents()
    {
        if (LevelManager.instance.GetStage() is null || Level > 0)
            return;
        var price =
            SpotManager
                .instance.GetItem(Cafe.beauty_id)
                ?.GetNextLevelData(Cafe.stage_id)
                ?.GetCostDecoTickets(Cafe.stage_id)
            ?? 0;
        BalanceManager.instance.AddCurrency(
            CurrencyId.TicketsDecos,
            price + ExtraTickets,
            TrackingAnalManager.SOURCE_TUTO
        );
        GuideManager.instance.StoreTicketCount();
    }

    internal override void BreakOff()
    {
        if (Level > 0 && DecosHudManager.Current is not null)
            FillerBarDecos.instance.ShowAll();
    }

    public override void Show()
    {
        if (DecosHudManager.Current is null)
        {
            End();
            return;
        }
        lastStateMoveCamera = Hud.canMoveCamera;
        Hud.canMoveCamera = false;
        Hud.Offer(false);
        RunSteps(Level == 0 ? IShowNewPlayer() : IShowVeterano(Level));
    }

    IEnumerator<object?> IShowNewPlayer()
    {
        MyLogger.Log("New player guide showing");
        yield return Explain(FillerBarDecos.instance.tooltip);
        yield return Explain(Tickets);
        yield return ShowHowToLookAround(.6f);
        Hud.UpdateHandSuggestion(true);
        End();
    }

    IEnumerator<object?> IShowVeterano(int level)
    {
        MyLogger.Log("Veteran player guide showing");
        yield return FillerBarDecos.instance.CompleteBarAnimation();
        yield return Wait.Seconds(Pause);
        if (level <= 2)
        {
            yield return Explain(FillerBarDecos.instance.tooltip);
            yield return Explain(Tickets);
            yield return ShowHowToLookAround(.85f);
        }
        End();
    }

    /// <summary>
    /// Shows a tooltip for long enough to be read. A press closes the tooltip, but if the press comes so early that it
    /// must have been meant for something else, the tooltip is shown again.
    /// </summary>
    static IEnumerator<object?> Explain(UiInfoButton? info)
    {
        var startTime = Time.RealNow;
        do
        {
            info?.ShowBriefly();
            yield return Wait.While(() => info is { IsShow: true, Object.ActiveInTree: true });
        } while (Time.RealNow - startTime < Pointer.ReadingSeconds);
        yield return Wait.Seconds(TooltipPause);
    }

    /// <summary>
    /// Shows the player how to drag the floor. If the camera can't be moved, because the whole floor is visible
    /// already, this only waits for a moment.
    /// </summary>
    IEnumerator<object?> ShowHowToLookAround(float fadeSeconds)
    {
        parent.HideFakeLaca();
        Hud.Offer(true);
        Hud.canMoveCamera = lastStateMoveCamera;
        if (!lastStateMoveCamera)
        {
            yield return Wait.Seconds(Pause);
            yield break;
        }
        parent.show_pos = HostHeight;
        parent.ChangeText("guide_decos_look", AdminFace.Expression.INFO_TALKING);
        hand_tool = BuildHand();
        hand_tool.Object.FadeTo(1, fadeSeconds);
        yield return Wait.Seconds(fadeSeconds);
        yield return Wait.Until(static () => Pointer.WasPressed || Keys.Strokes.Count > 0);
        hand_tool.Object.Destroy();
        yield return Wait.Seconds(Pause);
    }

    TutoHandTool BuildHand()
    {
        var root = Object.AddChild("drag");
        root.Y = HandHeight;
        root.Add(new Group { Opacity = 0 });
        var aura = root.Picture("interface/kit/halo", 90, 130).GetRequired<Sprite>();
        var hand = root.AddChild("hand");
        hand.X = 130;
        return root.Add(
            new TutoHandTool
            {
                obj = hand,
                canvasGroup = PointingHand.Build(hand).GetRequired<Sprite>(),
                Aura_obj = aura,
                points = [Point(130), Point(-130)],
            }
        );

        SceneObject Point(float x)
        {
            var point = root.AddChild("point");
            point.X = x;
            return point;
        }
    }

    protected override void Destroyed()
    {
        if (DecosHudManager.Current is not { } hud)
            return;
        hud.Offer(true);
        if (lastStateMoveCamera)
            hud.canMoveCamera = true;
    }
}

/// <summary>
/// Reminds the player to decorate when they have enough tickets or nearly enough, and leaves a hand pointing at the
/// button.
/// </summary>
public sealed class GuideElementDecosReminder : GuideElement
{
    const float ReadingSeconds = .8f;

    private protected override int LastTap => 0;

    public override void Show() => RunSteps(Steps());

    IEnumerator<object?> Steps()
    {
        yield return Wait.Seconds(ReadingSeconds);
        parent.ShowSkipButton();
        yield return UntilStep(1);
        ButtonDecos.instance?.Active_Hand_Guide();
        End();
    }
}
