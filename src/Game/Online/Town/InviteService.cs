namespace Kettlorum.Game.Online;

/// <summary>Records which player has invited which other players. Players are identified by their devices.</summary>
sealed class InviteService(ServerStorage books)
{
    const string Key = "invites";

    sealed class Book
    {
        /// <summary>The inviting device for each invited device.</summary>
        public Dictionary<string, string> Referers { get; set; } = [];

        /// <summary>The number of friends for whom each device has claimed a prize.</summary>
        public Dictionary<string, int> Claimed { get; set; } = [];

        internal int Guests(string machine) => Referers.Values.Count(referer => referer == machine);
    }

    internal object? Count(Request request)
    {
        var machine = request.GetString("device_id");
        var book = books.Open<Book>(Key);
        return new Dictionary<string, object?>
        {
            ["invites"] = book.Guests(machine),
            ["count_claimed"] = book.Claimed.GetValueOrDefault(machine),
        };
    }

    /// <summary>
    /// Records who has invited a player. Only the first time counts, and players can't invite themselves.
    /// </summary>
    internal object? SaveReferer(Request request)
    {
        var machine = request.GetString("device_id");
        var referer = request.GetString("referer_id");
        var book = books.Open<Book>(Key);
        if (machine == referer || !book.Referers.TryAdd(machine, referer))
            return LocalServerFunctions.SuccessReply(success: false);
        books.Close(Key, book);
        return LocalServerFunctions.SuccessReply();
    }

    internal object? SaveClaim(Request request)
    {
        var machine = request.GetString("device_id");
        var book = books.Open<Book>(Key);
        book.Claimed[machine] = request.GetInt(
            "count_claimed",
            book.Claimed.GetValueOrDefault(machine),
            book.Guests(machine)
        );
        books.Close(Key, book);
        return LocalServerFunctions.SuccessReply();
    }
}
