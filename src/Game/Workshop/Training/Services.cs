namespace Kettlorum.Game.Workshop;

static class NewRecruitDemo_BalanceMan
{
    internal static void AddBalance() =>
        BalanceManager.instance.AddCurrency(CurrencyId.Coins, 100, TrackingAnalManager.SOURCE_FREE);

    internal static void RemoveBalance() => BalanceManager.instance.SubstractCurrency(CurrencyId.Coins, 100);

    internal static void CanAfford() =>
        MyLogger.Log(
            $"Puedo gastar 1000 Coins? Result: {BalanceManager.instance.CanAffordCurrency(CurrencyId.Coins, 1000)}"
        );
}

static class NewRecruitDemo_Effects
{
    static Vector2 Over(SceneObject origin) => origin.WorldPosition + new Vector2(0, 100);

    internal static void AddEffect(SceneObject origin) =>
        EffectsManager.instance.AddEffect(EffectId.MachineHit, Over(origin));

    internal static void AddEffectWithParameter(SceneObject origin) =>
        EffectsManager.instance.AddEffectWithParameters(
            EffectId.Money,
            new Parameters().AddInt("money", 999),
            Over(origin)
        );

    internal static void Emit(SceneObject origin) => EffectsManager.instance.Emit(EffectId.WasteGems, 10, Over(origin));

    internal static void Chachin(SceneObject origin) =>
        EffectsManager.instance.Chachin(
            Over(origin),
            [new(CurrencyId.Gems, 10), new(CurrencyId.Coins, 10), new(CurrencyId.TokenValentine20, 10)]
        );
}

/// <summary>
/// Shows how to use an event. The component that raises it doesn't depend on the one that handles it.
/// </summary>
sealed class NewRecruitDemo_Events : OnePerScene<NewRecruitDemo_Events>
{
    internal event Action? on_click_button;

    internal static void Fill(Box sheet, SceneObject star)
    {
        var page = star.Add<NewRecruitDemo_Events>();
        star.Add(new NewRecruitDemo_Events_Script_1(star.GetRequired<Sprite>()));
        NewRecruitDemo.Buttons(sheet, ("Tell", page.ButtonClicket));
    }

    internal void ButtonClicket()
    {
        MyLogger.Log("Se llamo el evento 1");
        on_click_button.Raise();
    }
}

sealed class NewRecruitDemo_Events_Script_1(Sprite img) : Component
{
    protected override void Enabled() => NewRecruitDemo_Events.instance.on_click_button += ButtonClicket;

    protected override void Disabled() => NewRecruitDemo_Events.Current?.on_click_button -= ButtonClicket;

    void ButtonClicket()
    {
        MyLogger.Log("Se llamo el evento 2");
        img.Overlay = Color.Hex($"#{Chance.Shared.Next(0x1000000):X6}");
    }
}

static class NewRecruitDemo_Logger
{
    internal static void Log(int type)
    {
        if (type == 0)
            MyLogger.Log("Este es un ejemplo de LOG");
        else if (type == 1)
            MyLogger.LogWarning("Este es un ejemplo de LOG WARNING");
        else if (type == 2)
            MyLogger.LogError("Este es un ejemplo de LOG ERROR");
    }
}

static class NewRecruitDemo_ParticleReward
{
    static readonly Vector2 end = new(-400, 0);

    internal static void EmitRewards(SceneObject origin) =>
        ParticleRewardManager.instance.Emit(
            CurrencyId.Gems,
            1,
            origin.WorldPosition,
            "source_share",
            pay: true,
            "test"
        );

    internal static void EmitFakeRewards(SceneObject origin) =>
        ParticleRewardManager.instance.EmitFake(CurrencyId.Coins, origin.WorldPosition);

    internal static void EmitFakeRewardsEnd(SceneObject origin) =>
        ParticleRewardManager.instance.EmitFake(CurrencyId.Coins, origin.WorldPosition, end);
}

static class NewRecruitDemo_Popups
{
    internal static void OpenPopupById() => PopupManager.instance.ShowPopup(PopupId.ExitApp);

    internal static void OpenPopupByIdWithCallback() =>
        PopupManager.instance.ShowPopup(
            PopupId.ExitApp,
            static popup => MyLogger.Log($"El popup {popup?.Name} esta reeeeeeady for action.")
        );

    internal static void OpenPopupByPrefab() =>
        PopupManager.instance.ShowPopup(static root => root.Add<PopupExitApp>());
}

sealed class NewRecruitDemo_Sound : Component
{
    SoundSource? audio_blender;

    internal static void PlayFx() => SoundManager.instance.PlayFx("ui-click");

    internal void PlayAndStopFx(bool play)
    {
        if (play)
            audio_blender ??= SoundManager.instance.PlayFx("blender-start", loop: true);
        else
        {
            audio_blender?.Stop();
            audio_blender = null;
        }
    }

    internal static void PlayAndStopMusic(int option)
    {
        if (option == 0)
            SoundManager.instance.PlayMusic("xmas-game");
        else if (option == 1)
            SoundManager.instance.PlayMusic("comic-shop");
        else
            SoundManager.instance.StopMusic();
    }

    protected override void Destroyed()
    {
        PlayAndStopFx(false);
        if (SoundManager.Exists)
            PlayAndStopMusic(-1);
    }
}

/// <summary>Shows several animations of a star, with the code for each.</summary>
sealed class NewRecruitDemo_Tweens(Box sheet) : Component
{
    static readonly Dictionary<string, string> tweens_code = new()
    {
        ["Fade"] = "group.FadeTo(0, .5f)",
        ["Scale"] = "img.ScaleTo(0, .6f).WithEase(Ease.InBack)",
        ["Shake"] = "img.Shake(7, 2, 20)",
        ["Move"] = "img.MoveXTo(x - 100, .25f)",
    };

    Group canva_group = null!;
    Group img = null!;
    Label code_txt = null!;

    protected override void Created()
    {
        img = Object.Add<Group>();
        sheet
            .Piece(
                "buttons",
                640,
                54,
                root =>
                {
                    canva_group = root.Add<Group>();
                    root.Box()
                        .Row(row =>
                        {
                            foreach (var action in tweens_code.Keys)
                                row.Button($"{action}", () => OnClick(action), height: 54).Named(action);
                        });
                }
            )
            .Text($"")
            .Get(out code_txt);
    }

    internal void OnClick(string action)
    {
        canva_group.Interactable = false;
        var x = Object.X;
        var sequence = Tweens.Sequence(this);
        switch (action)
        {
            case "Fade":
                sequence.Append(img.FadeTo(0, .5f)).Append(img.FadeTo(1, .5f));
                break;
            case "Scale":
                sequence
                    .Append(Object.ScaleTo(0, .6f).WithEase(Ease.InBack))
                    .Append(Object.ScaleTo(1, .6f).WithEase(Ease.OutBack));
                break;
            case "Shake":
                sequence.Append(Object.Shake(7, 2, 20));
                break;
            case "Move":
                sequence.Append(Object.MoveXTo(x - 100, .25f)).Append(Object.MoveXTo(x, .25f));
                break;
        }
        sequence.Then(() => canva_group.Interactable = true);
        code_txt.Text = tweens_code.GetValueOrDefault(action, code_txt.Text);
    }
}
