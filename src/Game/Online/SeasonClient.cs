namespace Kettlorum.Game.Online;

/// <summary>Asks for something that players do in seasons: at the end of each, the best are shown and get a prize.</summary>
/// <param name="owed">A prize on its way from the server to the player.</param>
public abstract class SeasonClient<T, TPrize, TCook>(OwedPrize owed) : ServerClient<T>
    where T : SeasonClient<T, TPrize, TCook>
    where TPrize : VS_SaveSystem.PrizeDTO, new()
    where TCook : VS_SaveSystem.RankingDTO
{
    Action<bool, string>? onLoadWinners;
    Action<bool, int, string>? onClaimPrize;

    /// <summary>The best of the last season.</summary>
    public List<TCook?> LoadedWinners { get; private set; } = [];

    /// <summary>The season that runs, and what the player has won in the last one.</summary>
    public TPrize LoadedPrize { get; private set; } = new();

    /// <param name="where">Seasons of different cafes have prizes of their own.</param>
    protected void LoadWinners(
        string where,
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
        Ask(
            Gate.SignsIn,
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
                owed.Complete(where, LoadedPrize);
                whenLoaded();
                Next(ref onLoadWinners)?.Invoke(true, "");
            },
            _ => Next(ref onLoadWinners)?.Invoke(false, "")
        );
    }

    /// <summary>The prize of <see cref="LoadedPrize"/>. Whoever pays it says so by "PrizePaid" in the same frame.</summary>
    protected void ClaimPrize(
        string where,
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
            owed.Note(where, LoadedPrize);
            Ask(
                Gate.SignedIn,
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

    /// <summary>The player has it. Until then it is offered again whenever the game was cut off; so both are saved together.</summary>
    protected void PrizePaid(string where) => owed.Settle(where, LoadedPrize);
}
