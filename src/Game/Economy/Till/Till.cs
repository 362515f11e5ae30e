namespace Kettlorum.Game.Economy;

/// <summary>
/// Over this goes everything that is sold, whoever sells it and however it is paid. Goods and price change hands in one step and are saved
/// together: whoever pulls the plug has one or the other. Then the books are told, and the till rings.
/// </summary>
public static class Till
{
    /// <param name="item">What is sold, by its name in the books.</param>
    /// <param name="sink">What for, in the words of the books: <see cref="TrackingAnalManager.SINK_UPGRADES"/>, say.</param>
    /// <param name="payment">How it is paid: mostly a <see cref="Price"/>.</param>
    /// <param name="give">Hands over the goods. What is only seen of them comes after the sale.</param>
    /// <returns>Whether it was sold. Whoever cannot pay has been told.</returns>
    public static bool Sell(string item, string sink, Payment payment, Action give)
    {
        if (!payment.CanPay(item, sink))
            return false;
        // Goods come first: should they fail, they have cost nothing.
        give();
        payment.Take();
        SaveManager.instance.Save(saveCloud: false, $"sold {item}");
        payment.Celebrate(item, sink);
        return true;
    }
}

/// <summary>How something is paid.</summary>
public abstract class Payment
{
    /// <summary>Whoever cannot pay like this is told.</summary>
    internal abstract bool CanPay(string item, string sink);

    internal abstract void Take();

    /// <summary>Tells the books, and shows that it is paid.</summary>
    internal abstract void Celebrate(string item, string sink);
}
