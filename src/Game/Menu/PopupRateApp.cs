namespace Kettlorum.Game.Menu;

/// <summary>
/// A popup that looks like an open guest book, with two buttons at the bottom. Subclasses write on its pages.
/// </summary>
public abstract class GuestBook : UiPopup
{
    private protected string temp_click_id = "";

    private protected GuestBook() => exit_id = "no";

    /// <param name="title">The title above the book.</param>
    /// <param name="answer">The label of the "yes" button.</param>
    private protected SceneObject Open(Words title, Words answer, out Button yes)
    {
        Object.DimScreen();
        var book = Object.AddChild("book");
        book.Picture("interface/store/guestbook", 800, 0, 20);
        book.Size = new(760, 0);
        var ribbon = book.Place("ribbon", new(0, 214));
        ribbon.Size = new(0, 88);
        new Ribbon(book, ribbon, title).LeaveCorners();
        book.Box()
            .Round(Pieces.Kit + "close", () => OnClick("no"), Tone.Red, 56)
            .Named("close")
            .At(417, 202)
            .Button(answer, () => OnClick("yes"), Tone.Green, "tick", 70, 260)
            .Named("yes")
            .Get(out yes)
            .At(-140, -238)
            .Button("game_not_now", () => OnClick("no"), Tone.Quiet, height: 62, width: 260)
            .Named("no")
            .At(140, -238);
        book.AnimateOpening();
        Enter();
        SoundManager.instance.PlayFx("ui-popup-open");
        return book;
    }

    private protected static void AddText(SceneObject book, Words text, float x)
    {
        book.Read(text, 23, x, 30).FitInto(new(270, 160));
    }

    protected sealed override void OnStateEnter(string name)
    {
        base.OnStateEnter(name);
        if (name != EXITED)
            return;
        OnClosed();
        ByeBye();
    }

    private protected abstract void OnClosed();
}

/// <summary>
/// Asks players who have written in the guest book whether they also want to rate the game on its store page. That page
/// opens outside the game.
/// </summary>
public sealed class PopupRateApp : GuestBook
{
    protected override void Started()
    {
        base.Started();
        var book = Open("rate_title", "rate_yes", out _);
        AddText(book, "rate_desc", 190);
        var cook = book.Place("cook", new(-190, -80));
        cook.Scale = new(2);
        cook.Add(new Puppet(GenderManager.instance.IsBoy ? "boy" : "girl") { HasShadow = false }).Play("wave");
    }

    public override void OnClick(string id)
    {
        SoundManager.instance.PlayFx("ui-click");
        temp_click_id = id;
        Exit();
    }

    private protected override void OnClosed()
    {
        if (temp_click_id == "yes")
            NavigationManager.instance.RateApp();
    }
}
