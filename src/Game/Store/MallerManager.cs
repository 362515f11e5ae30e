namespace Kettlorum.Game;

/// <summary>Decides which offer the player sees next. So far there is none.</summary>
public sealed partial class MallerManager : OnePerGame<MallerManager>
{
    /// <summary>The offer to be rid of adverts has not been shown yet.</summary>
    public bool first_show_remove_ads;

    /// <summary>Adverts seen between two screens.</summary>
    public int current_Interstitial_view;

    /// <summary>Whether there was something to show.</summary>
    public bool ShowVipPass() => false;
}
