namespace Kettlorum.Game.Workshop;

/// <summary>
/// Shows all suits in a list that can be scrolled. The dances are on the left, and the idle and walking animations at
/// the bottom.
/// </summary>
static class ClothesBench
{
    const float ListWidth = 190;

    /// <summary>The centre of the list of dances.</summary>
    const float ListX = -432;

    /// <summary>The right edge of the list of dances.</summary>
    const float ListEnd = ListX + ListWidth / 2 + 32;

    internal static void Build(SceneObject root)
    {
        var controls = new SceneObject("knobs", root);
        var rail = BuildRail(root);
        controls.SiblingIndex = 1;
        var inventory = root.Add(new InventoryOutfitsOnlyTool { outfitContainerPrefab = BuildPlace, content = rail });
        root.Add(new OutfitCharacterControllerOnlyTool { uiInfoPrefab = BuildInfo, canvasRaycaster = controls });
        var dances = BuildDances(controls);
        var moves = BuildMoves(controls);
        root.Add(new InventoryDanceOnlyTool { dancePanelController = dances, animationPanelController = moves });
        var view = root.Add(new ViewToggleControllerOnlyTool());
        var hideUi = root.Add(new HideUIOnlyTool { danceContainer = dances.Object, outfitContainer = moves.Object });
        SceneObject eyeButton = null!;
        controls
            .Box()
            .Round("girl", inventory.OnClickGenderSwitch, Tone.Yellow, 52)
            .Named("gender")
            .Anchor(right: 372, top: 14)
            .Button($"Front", view.Toggle, height: 48, width: 104)
            .Named("front")
            .Get(out view.btnFrontIndicator)
            .Anchor(right: 258, top: 16)
            .Button($"Back", view.Toggle, height: 48, width: 104)
            .Named("back")
            .Get(out view.btnBackIndicator)
            .Anchor(right: 146, top: 16)
            .Round("eye", ToggleControls, size: 52)
            .Named("eye")
            .Get(out eyeButton)
            .Anchor(right: 82, top: 14);

        void ToggleControls()
        {
            hideUi.HideOrShowUI();
            eyeButton
                .Find("round-lilac/eye")!
                .GetRequired<Sprite>()
                .Show(Pieces.ArtOf(hideUi.isActive ? "eye-off" : "eye"));
        }
    }

    static SceneObject BuildRail(SceneObject root)
    {
        const int Columns = 4;
        var window = root.AddChild("rail");
        window.Size = new(880, 560);
        window.Position = new(120, -40);
        window.Add<ClipGroup>();
        var rail = window.AddChild("suits");
        rail.Size = new(880, 0);
        rail.Add(
            new GridLayout
            {
                Columns = Columns,
                CellSize = new(212, 226),
                FitsHeight = true,
                Padding = new(16, 10),
            }
        );
        window.Add(new ScrollView { Content = rail });
        return rail;
    }

    static void BuildPlace(SceneObject place)
    {
        place.Pivot = new(.5f, .1f);
        WorkshopBackground.AddStand(place, 104);
        place.Add(new BoxCollider());
        place.Add(new CharacterSelectedOnlyTool());
    }

    static void BuildInfo(SceneObject info)
    {
        const float Width = 380;
        info.Add(new SortGroup { SortOrder = 10 });
        var lines = new Label[7];
        var panel = Panel
            .Build(info, Width, 0, default)
            .Close(() => info.GetRequired<InfoOutfitCharacterOnlyTool>().HideUiInfo());
        panel.Column(
            column =>
            {
                for (var i = 0; i < lines.Length; i++)
                    column.Text($"", 18).Get(out lines[i]!);
            },
            6,
            align: 0
        );
        info.Add(new Beside(info.Children[0]));
        info.Add(
            new InfoOutfitCharacterOnlyTool
            {
                id = lines[0],
                type = lines[1],
                rarity = lines[2],
                blocked = lines[3],
                deprecated = lines[4],
                BanCategories = lines[5],
                BanItems = lines[6],
            }
        );
    }

    /// <summary>
    /// Keeps the panel with a suit's details beside the suit, on the side where there's room, and without covering the
    /// dances.
    /// </summary>
    sealed class Beside(SceneObject sheet) : Component
    {
        protected override void LateStep()
        {
            var max = (View.Size - sheet.Size) / 2 - new Vector2(20);
            var side = Object.X + 60 + sheet.Size.X / 2 <= max.X ? 1 : -1;
            var min = new Vector2(ListEnd + 10 + sheet.Size.X / 2, -max.Y);
            sheet.Position =
                Vector2.Clamp(
                    Object.Position + new Vector2(side * (sheet.Size.X / 2 + 60), 90),
                    min,
                    Vector2.Max(min, max)
                ) - Object.Position;
        }
    }

    static DanceControllerOnlyTool BuildDances(SceneObject controls)
    {
        var place = controls.AddChild("dances");
        place.X = ListX;
        SceneObject list = null!;
        Panel
            .Build(place, ListWidth + 64, 470, default)
            .List(392, content => content.Column(static _ => { }, 8).Get(out list));
        var icons = DanceManager.instance.Dances.collection.Select(static dance => new PrefabDict.PrefabDictDTO(
            dance.name,
            root => DancePicture.Build(root, dance, isStill: true)
        ));
        return place.Add(
            new DanceControllerOnlyTool
            {
                contentTransform = list,
                danceItemPrefab = BuildDance,
                danceIconDict = place.Add(new PrefabDict { prefabs = [.. icons] }),
            }
        );
    }

    static void BuildDance(SceneObject row)
    {
        const float Width = ListWidth - 36,
            Height = 76;
        row.Size = new(Width, Height);
        var paper = row.Nine("row", Width, Height);
        var face = paper.Object;
        var icon = face.AddChild("icon");
        icon.Position = new(26 - Width / 2, 4);
        icon.Scale = new(.85f);
        var name = face.Read("", 14, 54 - Width / 2, align: 0).Fit(Width - 58);
        var dance = row.Add(
            new DanceItemOnlyTool
            {
                iconDanceImage = icon,
                danceNameText = name,
                Paper = paper,
            }
        );
        var button = row.Add<Button>();
        button.Clicked += dance.OnClickItem;
        button.Clicked += Pieces.Click;
        button.StateChanged += face.ScaleForState;
    }

    static AnimationDanceOnlyTool BuildMoves(SceneObject controls)
    {
        var place = controls.AddChild("moves");
        place.Position = new(120, -262);
        var moves = new AnimationDanceOnlyTool();
        Panel
            .Build(place, 560, 0, default)
            .Row(row =>
                row.Button($"Idle 1", static () => { }, height: 44)
                    .Named("idle-1")
                    .Get(out moves.btnIdle0)
                    .Button($"Idle 2", static () => { }, height: 44)
                    .Named("idle-2")
                    .Get(out moves.btnIdle1)
                    .Button($"Walk", static () => { }, height: 44)
                    .Named("walk")
                    .Get(out moves.btnWalk)
                    .Text($"Speed", 18)
                    .Field($"", static _ => { }, 5, 90)
                    .Named("speed")
                    .Get(out moves.inputWalkSpeed)
            );
        return place.Add(moves);
    }
}
