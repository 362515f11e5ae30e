namespace Kettlorum.Game.Online;

/// <summary>Counts who has come because of whom. Players are known by their machines.</summary>
sealed class InviteOffice(Books books)
{
    const string Key = "invites";

    sealed class Book
    {
        /// <summary>Who has invited a machine, by machine.</summary>
        public Dictionary<string, string> Referers { get; set; } = [];

        /// <summary>For how many friends a machine has been paid.</summary>
        public Dictionary<string, int> Claimed { get; set; } = [];

        internal int Guests(string machine) => Referers.Values.Count(referer => referer == machine);
    }

    internal object? Count(Request request)
    {
        var machine = request.Text("device_id");
        var book = books.Open<Book>(Key);
        return new Dictionary<string, object?>
        {
            ["invites"] = book.Guests(machine),
            ["count_claimed"] = book.Claimed.GetValueOrDefault(machine),
        };
    }

    /// <summary>Notes who has invited somebody. That counts once, and nobody invites himself.</summary>
    internal object? NoteReferer(Request request)
    {
        var machine = request.Text("device_id");
        var referer = request.Text("referer_id");
        var book = books.Open<Book>(Key);
        if (machine == referer || !book.Referers.TryAdd(machine, referer))
            return Town.Done(success: false);
        books.Close(Key, book);
        return Town.Done();
    }

    internal object? NoteClaim(Request request)
    {
        var machine = request.Text("device_id");
        var book = books.Open<Book>(Key);
        book.Claimed[machine] = request.Whole(
            "count_claimed",
            book.Claimed.GetValueOrDefault(machine),
            book.Guests(machine)
        );
        books.Close(Key, book);
        return Town.Done();
    }
}
