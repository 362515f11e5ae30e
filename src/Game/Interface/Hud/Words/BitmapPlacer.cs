namespace Kettlorum.Game;

/// <summary>Shows a message of the <see cref="BitmapFactory"/> on the image beside it.</summary>
public sealed class BitmapPlacer : Component
{
    public string place_name = "";

    protected override void Started()
    {
        var img = Object.Need<Sprite>();
        img.IsOn = BitmapFactory.instance.GetSprite(place_name) is not null;
        if (BitmapFactory.instance.GetSprite(place_name) is not { } words) return;
        img.Picture = words;
        img.SetNativeSize();
    }
}
