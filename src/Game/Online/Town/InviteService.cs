namespace Kettlorum.Game.Online;

/// <summary>Records which player has invited which other players. Players are identified by their devices.</summary>
sealed class InviteService(ServerStorage storage)
{
    const string Key = "invites";

    sealed class InviteRecord
    {
        /// <summary>The inviting device for each invited device.</summary>
        public Dictionary<string, string> Referers { get; set; } = [];

        /// <summary>The number of friends for whom each device has claimed a prize.</summary>
        public Dictionary<string, int> Claimed { get; set; } = [];

        internal int CountInvited(string device) => Referers.Values.Count(referer => referer == device);
    }

    internal object? Count(Request request)
    {
        var device = request.GetString("device_id");
        var record = storage.Load<InviteRecord>(Key);
        return new Dictionary<string, object?>
        {
            ["invites"] = record.CountInvited(device),
            ["count_claimed"] = record.Claimed.GetValueOrDefault(device),
        };
    }

    /// <summary>
    /// Records who has invited a player. Only the first time counts, and players can't invite themselves.
    /// </summary>
    internal object? SaveReferer(Request request)
    {
        var device = request.GetString("device_id");
        var referer = request.GetString("referer_id");
        var record = storage.Load<InviteRecord>(Key);
        if (device == referer || !record.Referers.TryAdd(device, referer))
            return LocalServerFunctions.SuccessReply(success: false);
        storage.Save(Key, record);
        return LocalServerFunctions.SuccessReply();
    }

    internal object? SaveClaim(Request request)
    {
        var device = request.GetString("device_id");
        var record = storage.Load<InviteRecord>(Key);
        record.Claimed[device] = request.GetInt(
            "count_claimed",
            record.Claimed.GetValueOrDefault(device),
            record.CountInvited(device)
        );
        storage.Save(Key, record);
        return LocalServerFunctions.SuccessReply();
    }
}
