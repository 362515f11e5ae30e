using static Kettlorum.Game.Stages.LevelManager.StageDTO;

namespace Kettlorum.Game.Maps;

/// <remarks>Adds the animation for a change of state: the cafe shrinks to nothing, changes, and grows again.</remarks>
public sealed partial class StageButton
{
    const float ScaleSeconds = .5f;
    const float ShortPause = .2f;
    const float OpeningPause = 1.5f;

    void Change(StageStatus now)
    {
        is_tweening = true;
        if (now == StageStatus.Open)
            Reopen(wasRefurbished: status == StageStatus.Refurbished);
        else if (now is StageStatus.Building or StageStatus.Opening)
            ChangeWhileHidden([Object, ui_stage_button.cont_uis], ShortPause, () => UpdateStatus(now));
        else
            ChangeWhileHidden([ui_stage_button.cont_uis], ShortPause, () => UpdateStatus(now));
    }

    /// <summary>
    /// Opens the cafe, either for the first time or after it was refurbished, with a drum roll and fireworks.
    /// </summary>
    void Reopen(bool wasRefurbished)
    {
        ChangeWhileHidden(
            [ui_stage_button.cont_uis],
            OpeningPause,
            () =>
            {
                UpdateStatus(StageStatus.Open);
                if (wasRefurbished)
                    ui_stage_button.btn_collect?.PrepareAnimateBeauty();
                SoundManager.instance.PlayFx("opening-restaurant");
            },
            PointHere
        );
        After(OpeningPause, ShootFireworks2);
    }

    /// <summary>
    /// Shows a hand that points at this cafe. It disappears after some seconds, because the player may prefer to go
    /// elsewhere first.
    /// </summary>
    void PointHere()
    {
        tuto_hand_open.Active = true;
        AfterReal(UiStageButton.HandSeconds, () => tuto_hand_open.Active = false);
    }

    void ChangeWhileHidden(SceneObject[] objects, float pause, Action onHidden, Action? onShown = null)
    {
        Tweens.Kill(this);
        var change = Tweens.Sequence(this);
        Scale(0, Ease.InBack);
        change.Call(onHidden).AppendPause(pause);
        Scale(1, Ease.OutBack);
        change.Then(() =>
        {
            is_tweening = false;
            onShown?.Invoke();
        });

        void Scale(float to, Ease ease)
        {
            change.Append(objects[0].ScaleTo(to, ScaleSeconds).WithEase(ease));
            foreach (var item in objects.Skip(1))
                change.Join(item.ScaleTo(to, ScaleSeconds).WithEase(ease));
        }
    }
}
