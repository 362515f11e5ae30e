namespace Kettlorum.Game.Minigames;

/// <summary>The parade at the end of the merge game's season. A train brings the best product of each line.</summary>
public sealed class PopupEndEventMerge : UiPopup
{
    const float RideSeconds = 1.2f;
    const float TitleAfter = 1.5f;
    const float ButtonAfter = 1;
    const float Wagon = 163;
    const float FadeSeconds = .3f;

    SceneObject titleText = null!;
    SceneObject btnAnim = null!;

    protected override void Started()
    {
        base.Started();
        Object.DimScreen(forReward: true);
        Object.Picture(Pieces.Kit + "rays", 1400, 0, 20);
        // It comes from nearby. If all of its bright wagons rushed past, they would flicker, which could cause seizures
        // in photosensitive people.
        var train = Object.AddChild("train", BuildTrain, new(Wagon, -120));
        train.Add<Group>().Opacity = 0;
        train.FadeTo(1, FadeSeconds);
        train.MoveXTo(0, RideSeconds).WithEase(Ease.OutQuad).InRealTime();
        Object
            .Box()
            .Title("merge_parade_title", 62)
            .At(0, 200)
            .Get(out titleText)
            .Next("merge_parade_close", () => OnClick("close"), icon: "heart", height: 76)
            .Named("close")
            .At(0, -252)
            .Get(out btnAnim);
        titleText.Add<Group>().Opacity = 0;
        var group = btnAnim.Add<Group>();
        group.Opacity = 0;
        group.Interactable = false;
        SoundManager.instance.PlayFx("ui-fanfarre");
        SoundManager.instance.PlayFx("crowd-cheer");
        AfterReal(TitleAfter, () => titleText.FadeTo(1, FadeSeconds));
        AfterReal(TitleAfter + ButtonAfter, ShowButton);
        Enter();
    }

    void ShowButton()
    {
        btnAnim.GetRequired<Group>().Interactable = true;
        btnAnim.FadeTo(1, FadeSeconds);
    }

    static void BuildTrain(SceneObject train)
    {
        train.Picture("merge/track", 1300, 0, -86);
        var lines = MergeProductManager.Products.sets;
        train.Picture("merge/train-engine", 150, -Wagon * (lines.Count + 1) / 2f + Wagon / 2, -20);
        foreach (var (i, line) in lines.Index())
        {
            var x = (i - (lines.Count - 2) / 2f) * Wagon;
            train.Picture("merge/shine", 160, x, 70);
            var piece = train.AddChild(line.set_id);
            piece.Position = new(x, 64);
            piece.Scale = new(2.6f);
            if (MergeResourcesManager.GetIcoSpawner(line.set_id, line.items[^1].element_id) is { } picture)
                piece.Add(new Sprite(picture));
            train.Picture("merge/train-wagon", 166, x, -12).GetRequired<Sprite>().State = i % 2 == 0 ? "now" : "done";
        }
    }

    public override void OnClick(string id)
    {
        if (id != exit_id || !btnAnim.GetRequired<Group>().Interactable)
            return;
        SoundManager.instance.PlayFx("ui-click");
        Exit();
    }

    protected override void OnStateEnter(string name)
    {
        base.OnStateEnter(name);
        if (name == EXITED)
            ByeBye();
    }
}
