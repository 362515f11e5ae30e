namespace Kettlorum.Game.Minigames;

/// <remarks>
/// This part builds and animates the visible parts of the guest: a window with shutters, the note beside it, and the
/// button to serve them.
/// </remarks>
public sealed partial class MergeOrderSlot
{
    const float RowDistance = 61;
    const float ShutterSeconds = .2f;
    const float LeastSeconds = 3;
    const float GuestScale = 1.32f;
    const float LastLookSeconds = 1;

    /// <summary>The characters that appear as guests. None of them is dressed for a particular season.</summary>
    static readonly string[] guestLooks =
    [
        "grandma",
        "artist",
        "kid",
        "tourist",
        "rocker",
        "grandpa",
        "doctor",
        "gardener",
        "student",
    ];

    static readonly Vector2 windowPosition = new(-137, 0);
    static readonly Vector2 notePosition = new(0, 14);

    SceneObject guest = null!;
    SceneObject orderNote = null!;
    SceneObject star_icon = null!;
    SceneObject serve = null!;
    SceneObject serve_next = null!;
    Sprite shutters = null!;
    Label totalHeardsText = null!;
    Puppet? puppet;

    protected override void Created()
    {
        BuildWindow();
        BuildNote();
        // An invisible object of this size, at which the lesson points.
        Object.AddChild("whole").Size = new(330, 178);
        Object.Find("whole")!.X = -36;
        shutters.State = "closed";
        orderNote.Active = star_icon.Active = false;
        ShowServeButton(isNext: false);
    }

    void BuildWindow()
    {
        var frame = Object.AddChild("window");
        frame.Position = windowPosition;
        frame.Picture("merge/hatch");
        guest = frame.AddChild("guest");
        guest.Size = new(96, 140);
        guest.Add(new MaskGroup(Pictures.Get("merge/hatch")));
        shutters = frame.Picture("merge/hatch-frame").GetRequired<Sprite>();
        star_icon = frame.Nine("currency", width: 66, height: 30, x: 2, y: -76, corners: .7f).Object;
        star_icon.Picture("heart", 32, -30, 1);
        totalHeardsText = star_icon.Display("", 19, 8, 2);
    }

    void BuildNote()
    {
        orderNote = Object.AddChild("note");
        orderNote.Position = notePosition;
        orderNote.Picture("merge/note");
        for (var i = 0; i < Plan.rows; i++)
            orders.Add(MergeOrder.Build(orderNote.AddChild($"wish {i + 1}")));
        Object
            .Box()
            .Next("merge_serve", CompleteOrder, icon: "heart", height: 42, width: 146)
            .Named("serve")
            .At(0, -63)
            .Get(out serve_next)
            .Button("merge_serve", CompleteOrder, icon: "heart", height: 42, width: 146)
            .Named("serve")
            .At(0, -63)
            .Get(out serve);
    }

    /// <param name="isNext">If true, this guest's button glows, because the guest should be served next.</param>
    internal void ShowServeButton(bool isNext)
    {
        serve_next.Active = IsReady && isNext;
        serve.Active = IsReady && !isNext;
        if (puppet is null)
            return;
        puppet.Mood = IsReady ? "delighted" : "happy";
        puppet.Play(IsReady ? "wave" : "wait");
    }

    /// <summary>Enables or disables the guest's button. A disabled button doesn't glow.</summary>
    internal void LetServe(bool canServe) =>
        serve.GetRequired<Button>().Interactable = serve_next.GetRequired<Button>().Interactable = canServe;

    void ShowGuest(List<(MergeProductDTO Product, int Ammount)> order)
    {
        foreach (var (i, row) in orders.Index())
        {
            row.Object.Active = i < order.Count;
            row.Object.Position = new((i - (order.Count - 1) / 2f) * RowDistance, 14);
        }
        totalHeardsText.Words = $"{totalHeards}";
        // The guest's look depends only on the order, so that the same guest is still there when the player comes back.
        var face =
            order.Sum(static line => line.Product.element_id.Sum(static letter => letter) + line.Ammount) / 3 * 3
            + Plan.index;
        guest.DestroyChildren();
        var body = guest.AddChild("body");
        body.Position = new(-2, -102);
        body.Scale = new(GuestScale);
        puppet = body.Add(new Puppet(guestLooks[face % guestLooks.Length]) { HasShadow = false });
        shutters.State = "open";
        orderNote.Active = star_icon.Active = true;
    }

    IEnumerator<object?> IE_CompleteOrder(List<(GridElement Element, MergeOrder Row)> served, PopupClaimPrizeDTO? won)
    {
        MiniGameManager.instance.PlayFx("btn-serve");
        MergeOrderAttentManager.instance.OfferNext();
        var landed = 0;
        foreach (var (element, row) in served)
        {
            element.DisableStates();
            MergeGridManager.MovementProductOrder(
                element,
                row.Object.WorldPosition,
                () =>
                {
                    landed++;
                    element.ByeBye();
                }
            );
        }
        yield return Wait.Until(() => landed == served.Count);
        puppet?.Play("cheer-1");
        var isCounted = false;
        Window.progressBar.CompleteOrder(totalHeards, won, star_icon.WorldPosition, () => isCounted = true);
        star_icon.Active = false;
        yield return Wait.Seconds(LeastSeconds);
        yield return Wait.Until(() => isCounted);
        orderNote.Active = false;
        shutters.State = "closed";
        yield return Wait.Seconds(ShutterSeconds);
        SetOrder();
        EnableEvents();
        if (won is not null)
            Window.IsPrizeComing = false;
        MergeOrderAttentManager.instance.OnCompleteOrder();
        yield return Wait.Seconds(LastLookSeconds);
        OnMerge();
    }
}
