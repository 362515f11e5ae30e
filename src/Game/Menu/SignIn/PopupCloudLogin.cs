namespace Kettlorum.Game.Menu;

/// <summary>
/// Whoever meets other players is signed in first, and his game is safe in the cloud. This sees to both and goes by itself; then
/// <see cref="onLogin"/> tells whoever opened it.
/// </summary>
public sealed class PopupCloudLogin : UiPopup
{
    /// <summary>Mostly the cloud answers sooner, and a window would only flash.</summary>
    const float UnseenSeconds = .4f;

    PopupLoginChoose? loginChoose;

    /// <summary>What the player sees. Null while nobody has asked him.</summary>
    EmailLoginWindow? window_email;

    /// <summary>What went wrong while the player was writing to the cloud.</summary>
    string? missedError;

    bool isSyncing;

    /// <summary>The player has asked for it: he sees it, and hears what went wrong. To be set before it starts.</summary>
    public bool force_login { get; set; } = true;

    /// <summary>Signed in, and the cloud has the same game as this machine.</summary>
    public event Action? onLogin;

    /// <summary>The player did not want to wait.</summary>
    bool IsOver => IsGone || GetState() is EXITING or EXITED;

    protected override void Started()
    {
        base.Started();
        if (force_login)
            window_email = Object.Add<EmailLoginWindow>();
        Enter();
        AuthManager.instance.Auth(AuthModule.ModId.GamesService, force_login, OnAuth);
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        ForgetChoice();
    }

    protected override void DoEnter() =>
        Tweens
            .Wait(this, force_login ? UnseenSeconds : 0)
            .Real()
            .Then(() =>
            {
                if (force_login)
                    SoundManager.instance.PlayFx("ui-shop-open");
                base.DoEnter();
            });

    protected override void DoExit()
    {
        Tweens.Kill(this);
        if (alpha == 0)
            OnExit();
        else
            base.DoExit();
    }

    /// <summary>Covers no other popup: the road behind it stays in sight.</summary>
    protected override void OnStateEnter(string name)
    {
        cg.Interactable = name == ENTERED;
        PopupManager.instance.TellState(id, name);
        if (name == ENTERED)
            window_email?.Entered(this);
        if (name == EXITED)
            ByeBye();
    }

    public override void OnClick(string id)
    {
        if (id != "close")
            return;
        SoundManager.instance.PlayFx("ui-click");
        Exit();
    }

    /// <summary>Somebody has vouched for the player, or not.</summary>
    public void OnAuth(bool success, string errorCode)
    {
        ForgetChoice();
        if (IsOver || isSyncing)
            return;
        isSyncing = success;
        if (success)
            SaveManager.instance.SyncData(OnSyncDataComplete);
        else if (window_email?.IsWriting == true)
            missedError = errorCode;
        else
            Fail(errorCode);
    }

    internal void OnLetterClosed()
    {
        if (missedError is not null)
            Fail(missedError);
    }

    /// <summary>For a sign-in with whoever vouched last time: when there was nobody yet, the player is asked.</summary>
    public void OnAutoAuth(bool success, string errorCode)
    {
        if (success || !force_login || errorCode != nameof(OperationStatus.ECode.AutoNotFound))
        {
            OnAuth(success, errorCode);
            return;
        }
        PopupManager.instance.ShowPopup(
            PopupId.LoginChoose,
            popup =>
            {
                loginChoose = popup?.Need<PopupLoginChoose>();
                loginChoose?.onAuth += OnAuth;
            }
        );
    }

    /// <param name="isSynced">The cloud has answered, and nothing there was lost.</param>
    /// <param name="requiresRestart">It had a game with more progress, and the player has been told.</param>
    /// <param name="errorCode">What went wrong.</param>
    public void OnSyncDataComplete(bool isSynced, bool requiresRestart, string errorCode)
    {
        if (IsOver)
            return;
        if (!isSynced && !requiresRestart)
        {
            Fail(errorCode);
            return;
        }
        CloseAuth();
        if (!requiresRestart)
            onLogin.TellEach();
    }

    void CloseAuth() => OnClick("close");

    void Fail(string errorCode)
    {
        CloseAuth();
        if (!force_login || errorCode == PopupLoginChoose.UserCancelled)
            return;
        Tracking.Log($"BM Login failed with error {errorCode}");
        PopupManager.instance.ShowPopup(
            PopupId.Message,
            popup =>
            {
                var message = popup?.Need<PopupMessage>();
                message?.Scene = CloudHouse.IsAway;
                message?.SetData(
                    "error_title",
                    $"{new Words(VS_SaveSystem.GetErrorCaption(errorCode))} {new Words("signin_safe")}"
                );
            }
        );
    }

    void ForgetChoice()
    {
        loginChoose?.onAuth -= OnAuth;
        loginChoose = null;
    }
}
