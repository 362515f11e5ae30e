namespace Kettlorum.Game.Menu;

/// <summary>
/// Signs the player in and compares their save with the cloud's, which is necessary before they can meet other players.
/// Closes by itself when this is done, and raises <see cref="onLogin"/> if it was successful.
/// </summary>
public sealed class PopupCloudLogin : UiPopup
{
    /// <summary>
    /// Seconds until the popup becomes visible. The cloud usually answers sooner, and without the delay the popup would
    /// appear for only a split second.
    /// </summary>
    const float UnseenSeconds = .4f;

    PopupLoginChoose? loginChoose;

    /// <summary>
    /// The visible part of the popup. Null if the player hasn't asked to sign in, because nothing is shown then.
    /// </summary>
    EmailLoginWindow? window_email;

    /// <summary>
    /// The error that occurred while the player was filling in the form, or null. It's shown when they close the form.
    /// </summary>
    string? missedError;

    bool isSyncing;

    /// <summary>
    /// True if the player has asked to sign in. The popup is visible then, and reports errors. Set this before the
    /// popup starts, because it's read then.
    /// </summary>
    public bool force_login { get; set; } = true;

    /// <summary>
    /// Raised when the player is signed in, and the cloud's save isn't ahead of the one on this computer.
    /// </summary>
    public event Action? onLogin;

    /// <summary>
    /// True once the popup is closing, usually because the player didn't want to wait. Answers that arrive after that
    /// are ignored.
    /// </summary>
    bool IsOver => IsDestroyed || GetState() is EXITING or EXITED;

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
            .InRealTime()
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

    /// <summary>Doesn't call the base method, because the popup behind this one must stay visible.</summary>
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

    /// <summary>Called when an attempt to sign in has succeeded or failed.</summary>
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

    /// <summary>
    /// Called when signing in with the service that the player used last has succeeded or failed. If they have never
    /// used one, they're asked to choose.
    /// </summary>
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
                loginChoose = popup?.GetRequired<PopupLoginChoose>();
                loginChoose?.onAuth += OnAuth;
            }
        );
    }

    /// <param name="isSynced">If true, the cloud has answered.</param>
    /// <param name="requiresRestart">
    /// If true, the cloud's save has more progress, and the player has been told that the game must restart to load it.
    /// </param>
    /// <param name="errorCode">The name of the error, if there was one.</param>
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
            onLogin.Raise();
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
                var message = popup?.GetRequired<PopupMessage>();
                message?.Scene = CloudHouse.DrawNote;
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
