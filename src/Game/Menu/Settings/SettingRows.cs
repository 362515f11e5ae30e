namespace Kettlorum.Game.Menu;

/// <summary>Rows of a settings popup. Each has an icon, a name, and a switch or another control.</summary>
static class SettingRows
{
    internal static Box Setting(this Box box, string icon, Words text, Action<Box> control) =>
        box.Card(card =>
                card.Row(
                    row =>
                    {
                        row.Picture(icon, 44).Get(out Sprite iconSprite).Text(text, 22).Get(out Label label).Spring();
                        label.Fit(204);
                        // Icons are white, because most are used on coloured buttons. The rows are light, so the icons
                        // need a colour here.
                        if (!icon.Contains('/'))
                            iconSprite.Tint = Palette.Sky;
                        control(row);
                    },
                    height: 52
                )
            )
            .Named(text.Name);

    static SoundManager Sounds => SoundManager.instance;

    internal static Box Volumes(this Box box, float width = 230) =>
        box.Volume<UiSwitchMusic>(
                "music",
                "settings_music",
                Sounds.MusicVolume,
                static volume => Sounds.MusicVolume = volume,
                Sounds.PreviewMusic,
                width
            )
            .Volume<UiSwitchFx>(
                "sound-on",
                "settings_sounds",
                Sounds.EffectVolume,
                static volume => Sounds.EffectVolume = volume,
                Sounds.PreviewEffects,
                width
            );

    /// <summary>Adds a slider for the volume, and a switch that mutes the sound.</summary>
    /// <param name="onPreview">
    /// Lets the player hear the volume. Called with true when they grab the slider, and with false when they release
    /// it.
    /// </param>
    static Box Volume<T>(
        this Box box,
        string icon,
        Words text,
        float volume,
        Action<float> onChange,
        Action<bool> onPreview,
        float width
    )
        where T : UiSwitch, new() =>
        box.Setting(
            icon,
            text,
            row =>
            {
                row.Slider(volume, onChange, width: width)
                    .Get(out Slider slider)
                    .Gap(8)
                    .Toggle(true, static _ => { })
                    .Get(out Toggle toggle);
                slider.Pressed += () => onPreview(true);
                slider.Released += () =>
                {
                    onPreview(false);
                    SaveManager.instance.Save(saveCloud: false, "settings");
                };
                toggle.Object.Add<T>();
            }
        );

    internal static Box Switch<T>(this Box box, string icon, Words text)
        where T : UiSwitch, new() =>
        box.Setting(
            icon,
            text,
            static row =>
            {
                row.Toggle(true, static _ => { }).Get(out Toggle toggle);
                toggle.Object.Add<T>();
            }
        );
}
