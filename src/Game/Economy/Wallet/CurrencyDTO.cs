namespace Kettlorum.Game;

public sealed partial class BalanceManager
{
    /// <summary>One currency in the wallet. For a while it may be free to spend.</summary>
    public sealed class CurrencyDTO(CurrencyId currency_id, float start_value) : Balance($"_{currency_id}", start_value)
    {
        public CurrencyId currency_id { get; } = currency_id;

        /// <summary>When the free time began, in seconds since 1970, and how long it lasts.</summary>
        int last_unlimit = -1, cd_unlimit;

        public string SaveIdUnlimited => $"{SaveId}_u";

        public int UnlimitedTimeLeft()
        {
            // Who sets his clock back has the whole time once more, and not a day longer.
            if (last_unlimit > TimeUtils.GetTimerEpoch()) KeepUnlimited(TimeUtils.GetTimerEpoch(), cd_unlimit);
            return last_unlimit + cd_unlimit - RealTimer.instance.CurrTime;
        }

        public bool IsUnlimitedActive() => UnlimitedTimeLeft() > 0;

        /// <summary>Makes it free to spend for so many seconds more.</summary>
        public void ApplyUnlimited(int cd)
        {
            if (IsUnlimitedActive()) KeepUnlimited(last_unlimit, cd_unlimit + cd);
            else KeepUnlimited(TimeUtils.GetTimerEpoch(), cd);
        }

        void KeepUnlimited(int since, int seconds)
        {
            (last_unlimit, cd_unlimit) = (since, seconds);
            SaveManager.instance.SetData(SaveIdUnlimited, [since, seconds]);
        }

        public override void OnLoadingData()
        {
            base.OnLoadingData();
            SaveManager.instance.RegisterData(SaveIdUnlimited, [last_unlimit, cd_unlimit]);
        }

        public override void OnLoadData()
        {
            base.OnLoadData();
            (last_unlimit, cd_unlimit) = SaveManager.instance.GetDataListInt(SaveIdUnlimited) is [var last, var cd] ? (last, cd) : (-1, 0);
        }
    }
}
