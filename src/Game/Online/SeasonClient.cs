namespace Kettlorum.Game.Online;

/// <summary>
/// Server requests for competitions that are held in seasons. At the end of each season, the best players are shown and
/// get a prize.
/// </summary>
/// <param name="owed">Prizes that the server has handed out, but that the player may not have got yet.</param>
public abstract class SeasonClient<T, TPrize, TCook>(OwedPrize owed) : ServerClient<T>
    where T : SeasonClient<T, TPrize, TCook>
    where TPrize : VS_SaveSystem.PrizeDTO, new()
    where TCook : VS_SaveSystem.RankingDTO
{
    Action<bool, string>? onLoadWinners;
    Action<bool, int, string>? onClaimPrize;

    /// <summary>The best players of the last season.</summary>
    public List<TCook?> LoadedWinners { get; private set; } = [];

    /// <summary>The current season, and the player's unclaimed prize from an earlier one.</summary>
    public TPrize LoadedPrize { get; private set; } = new();

    /// <param name="competition">Distinguishes the prizes of different cafes, each of which has its own seasons.</param>
    protected void LoadWinners(
        string competition,
        string function,
        Dictionary<string, object> request,
        Func<Reply, TPrize> readSeason,
        Func<Reply, TCook> readCook,
        Action whenLoaded,
        Action<bool, string> callback
    )
    {
        onLoadWinners = callback;
        Reports.instance.SendAgain();
        SendRequest(
            Access.CanSignInSilently,
            function,
            request,
            answer =>
            {
                var season = Reply.Of(answer);
                return (readSeason(season), Reply.ListOf(season["winners"], readCook));
            },
            loaded =>
            {
                (LoadedPrize, LoadedWinners) = loaded;
                owed.Complete(competition, LoadedPrize);
                whenLoaded();
                Next(ref onLoadWinners)?.Invoke(true, "");
            },
            _ => Next(ref onLoadWinners)?.Invoke(false, "")
        );
    }

    /// <summary>
    /// Claims the prize in <see cref="LoadedPrize"/>. The callback must give it to the player and call "PrizePaid" in
    /// the same frame.
    /// </summary>
    protected void ClaimPrize(
        string competition,
        string function,
        Dictionary<string, object> request,
        Action<bool, int, string> callback
    )
    {
        onClaimPrize = callback;
        if (owed.IsHandedOut)
            Pay();
        else
        {
            owed.Add(competition, LoadedPrize);
            SendRequest(
                Access.SignedIn,
                function,
                request,
                Confirmed,
                _ => Pay(),
                _ => Next(ref onClaimPrize)?.Invoke(false, 0, "")
            );
        }

        void Pay()
        {
            var rank = LoadedPrize.rank;
            LoadedPrize.rank = 0;
            Next(ref onClaimPrize)?.Invoke(true, rank, "");
        }
    }

    /// <summary>
    /// Marks the prize as paid. This has to be saved together with the prize: until then, it's offered again after an
    /// interruption.
    /// </summary>
    protected void PrizePaid(string competition) => owed.Remove(competition, LoadedPrize);
}
