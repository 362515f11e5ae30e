namespace Kettlorum.Game.Day;

/// <summary>Shows a message of the <see cref="BitmapFactory"/> on the sprite of the same object.</summary>
public sealed class BitmapPlacer : Component
{
    const float Margin = 44;

    public string place_name = "";

    protected override void Started()
    {
        var img = Object.GetRequired<Sprite>();
        img.IsOn = BitmapFactory.instance.GetSprite(place_name) is not null;
        if (BitmapFactory.instance.GetSprite(place_name) is not { } words)
            return;
        img.Picture = words;
        img.SetNativeSize();
        // Shrink long texts so that they fit on their sign.
        if (Object.Parent?.Get<Sprite>() is { } sign)
            Object.Scale = new(Math.Min(1, (sign.Object.Size.X - Margin) / Object.Size.X));
    }
}
