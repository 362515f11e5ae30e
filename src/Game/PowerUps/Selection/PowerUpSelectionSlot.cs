using System.Xml.Linq;

namespace Kettlorum.Game.PowerUps;

/// <summary>
/// The button for one of the three places for power-ups. It shows which power-up is there, and how
/// many of them are left.
/// </summary>
public sealed class PowerUpSelectionSlot : Component
{
    public enum State
    {
        Selected,
        Available,
        Locked,
        Unlocking,
    }

    const float Size = 66;
    const float Spacing = 8;
    const float LockWidth = 36;
    const float FadeSeconds = .3f;

    /// <summary>The index of the place.</summary>
    public int slot_number;

    /// <summary>The menu that opens at a tap. Null if the places can only be looked at.</summary>
    public PowerUpSelectionMenu? menu;

    /// <summary>
    /// True if the number of power-ups that are left is shown. False for the power-ups of other players.
    /// </summary>
    public bool ShowStock = true;

    readonly Group cg = new();
    Sprite selection_img = null!;
    Sprite not_selected_parent = null!;
    SceneObject available_ico = null!;
    SceneObject locked_ico = null!;
    SceneObject selection_stock_pivot = null!;
    Label selection_stock = null!;
    PowerUpDTO? power;

    public State state { get; private set; }

    /// <summary>The power-up in this place, or null if there is none.</summary>
    public PowerUpDTO? Power => power;

    /// <summary>Creates the buttons for all three places, side by side.</summary>
    internal static PowerUpSelectionSlot[] Row(
        SceneObject parent,
        PowerUpSelectionMenu? menu = null,
        bool showStock = true
    )
    {
        var row = new PowerUpSelectionSlot[PowerUpManager.instance.selection.Length];
        for (var i = 0; i < row.Length; i++)
        {
            var slot = parent.AddChild($"slot-{i}");
            slot.Size = new(Size);
            slot.X = (i - (row.Length - 1) / 2f) * (Size + Spacing);
            row[i] = slot.Add(
                new PowerUpSelectionSlot
                {
                    slot_number = i,
                    menu = menu,
                    ShowStock = showStock,
                }
            );
        }
        return row;
    }

    protected override void Created()
    {
        Object.Add(cg);
        var face = Object.AddChild("face");
        not_selected_parent = face.Picture("interface/kit/round-disabled", Size).GetRequired<Sprite>();
        available_ico = not_selected_parent.Object.Picture("interface/kit/plus", LockWidth);
        locked_ico = not_selected_parent.Object.Picture("interface/kit/lock", LockWidth);
        selection_img = face.Picture("power-fast-button", Size).GetRequired<Sprite>();
        // The number is written on the empty tag that the button's picture has at its lower right.
        selection_stock_pivot = selection_img.Object.AddChild("stock");
        selection_stock_pivot.Position = new(Size * .3f, Size * -.36f);
        selection_stock = selection_stock_pivot.Read("", 15).Fit(Size * .26f);
        if (menu is null)
            return;
        var button = Object.Add<Button>();
        button.Clicked += OnClick;
        button.StateChanged += face.ScaleForState;
    }

    protected override void Destroyed() => Watch(null);

    /// <summary>
    /// Shows what the player has chosen for this place. If the place is unlocked but empty, it gets a power-up that
    /// isn't in any other place. If the button isn't visible, the place is emptied instead: the duel lobby hides the
    /// buttons until its lesson about power-ups, and beginners duel without any until then.
    /// </summary>
    public void SetP1Values()
    {
        var powers = PowerUpManager.instance;
        var isSeen = Object.ActiveInTree;
        var place = powers.GetSelection(slot_number)!;
        if (!place.unlocked)
            SetLocked();
        else if (!isSeen)
        {
            powers.SetSelection(slot_number, PowerUpManager.None);
            SetAvailable();
        }
        else
        {
            var kind = powers.GetPowerUp(place.value) ?? GetNextAvailableP1();
            if (kind.id != place.value)
                powers.SetSelection(slot_number, kind.id);
            SetPower(kind);
        }
    }

    /// <summary>
    /// Returns the first power-up that isn't in any place, preferably one that the player has some of.
    /// </summary>
    static PowerUpDTO GetNextAvailableP1()
    {
        var free = PowerUpManager.instance.powerUps.FindAll(static kind =>
            !PowerUpManager.instance.SelectionContains(kind.id)
        );
        return free.Find(static kind => kind.Stock > 0) ?? free[0];
    }

    /// <summary>
    /// Shows what another player has chosen for this place. The button is hidden if the place is empty.
    /// </summary>
    /// <param name="powerups">One id for each place.</param>
    public void SetP2Values(string[] powerups)
    {
        var kind = PowerUpManager.instance.GetPowerUp(powerups.ElementAtOrDefault(slot_number) ?? PowerUpManager.None);
        Object.Active = kind is not null;
        if (kind is not null)
            SetPower(kind);
    }

    public void SetPower(PowerUpDTO power)
    {
        Watch(power);
        SetState(State.Selected);
        var art = Pieces.ArtOf($"{PowerUpTable.IconOf(power.id)}-button");
        if (ShowStock)
            selection_img.Show(art);
        else
            selection_img.Picture = Pictures.Changed(art, "without a tag", TakeTagOff);
        ShowLeft(power);
    }

    /// <summary>
    /// Removes the tag for the number from the drawing of the button. The element after the tag is its shading,
    /// which has to go as well.
    /// </summary>
    static void TakeTagOff(XElement drawing)
    {
        var tag = drawing.Elements().Single(static part => (string?)part.Attribute("id") == "count");
        tag.ElementsAfterSelf().First().Remove();
        tag.Remove();
    }

    public void SetAvailable() => Empty(State.Available);

    public void SetLocked() => Empty(State.Locked);

    /// <summary>Shows the place while its padlock is opening.</summary>
    internal void SetUnlocking() => Empty(State.Unlocking);

    void Empty(State state)
    {
        Watch(null);
        SetState(state);
    }

    void SetState(State state)
    {
        this.state = state;
        selection_img.Object.Active = state == State.Selected;
        not_selected_parent.Object.Active = state != State.Selected;
        available_ico.Active = state == State.Available;
        locked_ico.Active = state is State.Locked or State.Unlocking;
    }

    void Watch(PowerUpDTO? power)
    {
        this.power?.onStockChange -= OnStockChange;
        this.power = power;
        power?.onStockChange += OnStockChange;
    }

    void OnStockChange()
    {
        ShowLeft(power!);
        UIAnimationUtils.SafePunch(selection_stock_pivot, new(.25f), .3f);
    }

    void ShowLeft(PowerUpDTO power)
    {
        selection_stock_pivot.Active = ShowStock;
        selection_stock.Text = power.Stock > 0 ? Numbers.Format(power.Stock) : "+";
        selection_img.Grey = ShowStock && power.Stock == 0 ? 1 : 0;
    }

    /// <summary>Hides the button while the open lift covers its place, or shows it again.</summary>
    public void Show(bool show)
    {
        cg.Opacity = show ? 1 : 0;
        cg.Interactable = show;
    }

    public void FadeIn() => cg.FadeTo(1, FadeSeconds).InRealTime();

    public void FadeOutIfEmpty()
    {
        if (power is null)
            cg.FadeTo(0, FadeSeconds).InRealTime();
    }

    public void OnClick() => menu?.OnSlotClick(this);
}
