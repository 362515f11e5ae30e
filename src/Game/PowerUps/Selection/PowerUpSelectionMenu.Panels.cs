namespace Kettlorum.Game.PowerUps;

/// <remarks>
/// The lift, the locked lift, and the notes beside them. The rest of the screen is darkened while one of them is open.
/// </remarks>
public sealed partial class PowerUpSelectionMenu
{
    const float LiftWidth = 182;
    const float LiftHeight = 490;
    const float ShaftWidth = 140;
    const float ShaftHeight = 438;
    const float Gap = 20;
    const float Edge = 8;
    const float FadeSeconds = .2f;

    /// <summary>
    /// How far the bottom of the lift is above the middle of its place, which is near the lower edge of the screen.
    /// </summary>
    const float FootAbove = 34;

    readonly DoubleClick purchase = new();

    SceneObject dark_bg = null!;
    SceneObject selecting_parent = null!;
    SceneObject unlock_parent = null!;
    SceneObject unlock_desc_btn = null!;
    SceneObject selecting_content = null!;
    VerticalSnapper selecting_snapper = null!;
    PowerUpSelectionGlow glow = null!;
    PowerUpSelectionDescription description = null!;
    PowerUpUnlockAnim unlock_anim = null!;
    Label unlock_title = null!;
    Label unlock_price = null!;

    void BuildPanels()
    {
        dark_bg = Layer("dark");
        dark_bg.Add(Anchored.ToAllEdges());
        dark_bg.Add(new Fill(Palette.Dim.Fade(Palette.PopupDim)));
        dark_bg.Add<Touchable>();
        BuildLift(selecting_parent = Layer("lift"));
        BuildLockedLift(unlock_parent = Layer("shut-lift"));
    }

    /// <summary>Creates a panel that is hidden at first.</summary>
    SceneObject Layer(string name)
    {
        var layer = Object.AddChild(name);
        layer.Add(new Group { Opacity = 0 });
        layer.Active = false;
        return layer;
    }

    void BuildLift(SceneObject parent)
    {
        var shaft = Shaft(parent);
        // The rope is only drawn down to the frame of the lift.
        for (var y = ShaftHeight / 2 - 6; y > PowerUpSelectionOption.Height / 2; y -= 11)
            shaft.AddChild("rope", static dash => dash.Add(new Fill(Color.Hex("#C9CFE3"))), new(0, y)).Size = new(4, 7);
        var frame = shaft.Picture("interface/power/frame", 156);
        var window = Window(shaft);
        selecting_content = window.AddChild("content");
        selecting_content.Size = new(ShaftWidth, 0);
        selecting_content.Add(new ColumnLayout { FitsHeight = true });
        window.Add(new ScrollView { Content = selecting_content, SnapDistance = PowerUpSelectionOption.Height });
        selecting_snapper = window.Add(new VerticalSnapper());
        glow = frame.Add(new PowerUpSelectionGlow(selecting_snapper));
        var note = parent.AddChild("note");
        description = note.Add(new PowerUpSelectionDescription(note, this, selecting_snapper));
    }

    void BuildLockedLift(SceneObject parent)
    {
        var window = Window(Shaft(parent));
        unlock_anim = window.Add(new PowerUpUnlockAnim(window) { unlockDuration = 1.3f });
        unlock_desc_btn = parent.AddChild("note");
        unlock_desc_btn.Add<Group>();
        Label title = null!,
            price = null!;
        Panel
            .Build(unlock_desc_btn, PowerUpSelectionDescription.Width, 0, default)
            .Close(Cancel)
            .Row(row => row.Display($"", 30).Get(out title).Spring(), height: 36)
            .Column(static text => text.Text("power_pocket", 19), align: 0)
            .Row(row =>
                row.Button("offer_later", Cancel, Tone.Quiet, height: 62, width: 170)
                    .Spring()
                    .Next($"0", () => OnClick("unlock-buy"), icon: "gem", height: 66, width: 170)
                    .Named("buy")
                    .Get(out price)
            );
        unlock_title = title;
        unlock_price = price;

        void Cancel() => OnClick("unlock-cancel");
    }

    static SceneObject Shaft(SceneObject parent)
    {
        var lift = parent.AddChild("shaft");
        lift.Size = new(LiftWidth, LiftHeight);
        lift.Add(new NineSprite("interface/power/lift"));
        lift.Add<Touchable>();
        // The drawing has a shadow at its right and at its bottom, so the middle of the lift isn't the
        // middle of the drawing.
        return lift.Place("inside", new(-3, 4));
    }

    static SceneObject Window(SceneObject shaft)
    {
        var window = shaft.AddChild("window");
        window.Size = new(ShaftWidth, ShaftHeight);
        window.Add<ClipGroup>();
        return window;
    }

    void SetupUnlock(PowerUpSelectionSlot slot)
    {
        Active_slot = slot;
        unlock_title.Text = $"{new Words($"power_pocket_{slot.slot_number + 1}")}";
        unlock_price.Text = Numbers.Format(PowerUpManager.instance.GetNextUnlockPrice().value);
        unlock_desc_btn.GetRequired<Group>().Opacity = 1;
        unlock_anim.ShowLocked();
        SoundManager.instance.PlayFx("ui-next-tab");
        SetState(State.Unlock);
    }

    void SetState(State state)
    {
        this.state = state;
        if (state == State.Ready)
            Keys.StopHandlingBack(this);
        else
            Keys.HandleBack(this, CloseOpenPanel); // Otherwise the back key would close the brief or leave the screen.
        Fade(dark_bg, state != State.Ready, state == State.Ready ? ClearSelection : null);
        Fade(
            selecting_parent,
            state == State.Selecting,
            state == State.Selecting ? () => Active_slot?.Show(false) : null
        );
        Fade(unlock_parent, state == State.Unlock);
    }

    void CloseOpenPanel() => OnClick(state == State.Unlock ? "unlock-cancel" : "close-confirm");

    void ClearSelection()
    {
        Active_slot = null;
        ClearOptions();
    }

    /// <summary>Shows or hides a panel, which can only be pressed while it is fully visible.</summary>
    static void Fade(SceneObject layer, bool isShown, Action? then = null)
    {
        if (!isShown && !layer.Active)
            return;
        layer.Active = true;
        layer.GetRequired<Group>().Interactable = false;
        layer
            .FadeTo(isShown ? 1 : 0, FadeSeconds)
            .Then(() =>
            {
                layer.GetRequired<Group>().Interactable = layer.Active = isShown;
                then?.Invoke();
            });
    }

    protected override void Step()
    {
        if (Active_slot is not { } slot)
            return;
        Follow(slot, selecting_parent);
        Follow(slot, unlock_parent);
    }

    /// <summary>
    /// Moves the lift to just above the button of a place, and the note to the side where there is more room.
    /// </summary>
    static void Follow(PowerUpSelectionSlot slot, SceneObject layer)
    {
        var at = slot.Object.WorldPosition;
        var limit = View.Size / 2 - new Vector2(LiftWidth / 2 + Edge, LiftHeight / 2 + Edge);
        var side = at.X <= 0 ? 1 : -1;
        var x = Math.Clamp(side * at.X, -limit.X, limit.X - Gap - PowerUpSelectionDescription.Width);
        layer.WorldPosition = new(side * x, Math.Clamp(at.Y + FootAbove + LiftHeight / 2, -limit.Y, limit.Y));
        layer.Find("note")!.X = side * (LiftWidth / 2 + Gap + PowerUpSelectionDescription.Width / 2);
    }
}
