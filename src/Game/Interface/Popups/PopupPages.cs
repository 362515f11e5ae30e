namespace Kettlorum.Game.Interface;

/// <summary>
/// Screenshots for the developers' picture book: the popups that belong to no other part of the game, each in front of
/// the map.
/// </summary>
sealed class PopupPages : Pages
{
    public PopupPages()
    {
        foreach (
            var id in new[]
            {
                PopupId.Settings,
                PopupId.SettingsGame,
                PopupId.SettingsGameVS,
                PopupId.ExitApp,
                PopupId.RestartApp,
                PopupId.NewVersion,
                PopupId.ResetProgress,
                PopupId.TOS,
                PopupId.TryApp,
                PopupId.ReworkUpdate,
            }
        )
            Popup(id);
        Popup(PopupId.Settings, seconds: .1f, page: "popup-fading");
        Popup(
            PopupId.Message,
            static popup => popup.GetRequired<PopupMessage>().SetData("error_title", new("bm_error_network"))
        );
        Popup(PopupId.TOS, static _ => EscapeButton.instance.Offer(), page: "popup-broken");
    }

    void Popup(PopupId id, Action<SceneObject>? fill = null, float seconds = 1, string? page = null) =>
        Page(
            page ?? $"popup-{id}",
            () =>
            {
                Opening.Begin();
                Scenes.Load("StageMap");
                PopupManager.instance.OnAddressableInit(static () => { });
                PopupManager.instance.ShowPopup(
                    id,
                    popup =>
                    {
                        if (popup is null)
                            throw new InvalidOperationException($"PopupTemplates has no row for {id}.");
                        fill?.Invoke(popup);
                    }
                );
            },
            seconds
        );
}
