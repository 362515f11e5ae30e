namespace Kettlorum.Game.Accounts;

/// <summary>Adds the analytics events of duels, lessons and failed purchases.</summary>
public sealed partial class TrackingAnalManager
{
    public void RegisterEventMatch(string match_result) =>
        RegisterEvent("event_match", PLEVEL_LEVEL_PROGRESS, new Parameters().AddString("match_result", match_result));

    public void RegisterEventDig(string progress, string result) =>
        RegisterEvent(
            "event_dig",
            PLEVEL_LEVEL_PROGRESS,
            new Parameters().AddString("event_dig_progress", progress).AddString("event_dig_result", result)
        );

    public void RegisterEventMergeClaim(string progress) =>
        RegisterEvent(
            "event_merge_claim",
            PLEVEL_LEVEL_PROGRESS,
            new Parameters().AddString("event_merge_claim_progress", progress)
        );

    public void RegisterIAPFailed(string product_id, string subproduct_id, string error_code) =>
        RegisterEvent(
            "iap_failed",
            PLEVEL_IAP,
            new Parameters()
                .AddString("product_id", product_id)
                .AddString("subproduct_id", subproduct_id)
                .AddString("error_code", error_code)
        );

    public void RegisterOnbo(string name, int step) => RegisterEvent("tuto", PLEVEL_ONBOARDING, Lesson(name, step));

    public void RegisterTutoBegin(string name) =>
        RegisterEvent("tuto", PLEVEL_ONBOARDING, Lesson(name, step: 1).AddInt("complete", 0));

    public void RegisterTutoComplete(string name) =>
        RegisterEvent("tuto", PLEVEL_ONBOARDING, Lesson(name, step: 1).AddInt("complete", 1));

    static Parameters Lesson(string name, int step) =>
        new Parameters().AddString("tuto_name", name).AddInt("tuto_step", step);
}
