namespace Kettlorum.Game.Day;

/// <remarks>Creates the steps of the lesson from those of the recipe.</remarks>
public sealed partial class TutoLevelRecipe
{
    public enum StepId
    {
        /// <summary>Start the machine, wait, and take the dish.</summary>
        Prepare,

        /// <summary>Take the dish, which is already there.</summary>
        GrabBuffet,

        /// <summary>Start the machine and wait. It gives the dish to the cook by itself.</summary>
        PrepareAutoGrab,

        /// <summary>Wait for the machine, which starts by itself, and take the dish.</summary>
        PrepareAutoPoke,
    }

    /// <param name="SpotId">The id of the machine that is used.</param>
    /// <param name="ProductId">The dish that the machine gives.</param>
    /// <param name="spot_position">The name of the machine's object on the floor.</param>
    public sealed record StepDTO(StepId step_id, string SpotId, string ProductId, string spot_position);

    /// <summary>
    /// The ids of machines that are in fact people, such as a baker. The lesson uses other texts for them, which don't
    /// call them machines.
    /// </summary>
    static readonly string[] workers =
    [
        "MacBakerGinger_XXmas",
        "MacPastry_XXmas",
        "MacBakerPanettone_XXmas",
        "MacSushi_Jap",
        "MacPizza_It",
        "MacChef_pe",
        "MacChef_hw",
    ];

    public required Template fab_element_tap_machine;
    public required Template fab_element_wait_machine;
    public required Template fab_element_grab_machine;
    public required Template fab_element_grab_buffet;
    public required Template fab_element_tap_tray;

    /// <summary>The dish that is taught.</summary>
    public string RecipeId = "None";

    public List<StepDTO> steps = [];

    /// <summary>The number of steps that have been created so far.</summary>
    int phases;

    void Assemble()
    {
        foreach (var step in steps)
        {
            var objectName = DayKind.Today.ArrangesKitchen
                ? Manager.GetSpotPositionFixed(step.SpotId)
                : step.spot_position;
            switch (step.step_id)
            {
                case StepId.Prepare:
                    TapMachine(step, objectName);
                    WaitForMachine(step, objectName);
                    GrabFromMachine(step, objectName);
                    break;
                case StepId.GrabBuffet:
                    UnlockDuringStep(objectName);
                    Add(fab_element_grab_buffet, objectName).replaces[0].spot_string_id = step.SpotId;
                    break;
                case StepId.PrepareAutoGrab:
                    TapMachine(step, objectName);
                    WaitForMachine(step, objectName);
                    break;
                case StepId.PrepareAutoPoke:
                    dict_autopoke_start_phase[phases] = objectName;
                    WaitForMachine(step, objectName);
                    GrabFromMachine(step, objectName);
                    break;
            }
        }
        Add(fab_element_tap_tray);
    }

    void TapMachine(StepDTO step, string objectName)
    {
        UnlockDuringStep(objectName);
        var element = Add(fab_element_tap_machine, objectName);
        element.replaces[0].spot_string_id = step.SpotId;
        UseWorkerText(element, step, "tuto_text_tap_worker");
    }

    void WaitForMachine(StepDTO step, string objectName) =>
        SetDish(Add(fab_element_wait_machine, objectName), step, "tuto_text_wait_worker");

    void GrabFromMachine(StepDTO step, string objectName)
    {
        UnlockDuringStep(objectName);
        SetDish(Add(fab_element_grab_machine, objectName), step, "tuto_text_tap_worker_ready");
    }

    static void SetDish(TutoElement element, StepDTO step, string workerText)
    {
        element.replaces[0].product_string_id = step.ProductId;
        UseWorkerText(element, step, workerText);
    }

    static void UseWorkerText(TutoElement element, StepDTO step, string text)
    {
        if (workers.Contains(step.SpotId) || SpotManager.instance.GetItem(step.SpotId) is { isHuman: true })
            element.text_identifier = text;
    }

    /// <summary>
    /// Unlocks an object at the start of the step that is created next, and locks it again at the end of that step.
    /// </summary>
    void UnlockDuringStep(string objectName) => dict_start_phase[phases] = dict_end_phase[phases] = objectName;

    /// <param name="objectName">
    /// The name of the object that the step is about. If null, the step stays where its template has put it.
    /// </param>
    TutoElement Add(Template template, string? objectName = null)
    {
        var element = SceneObject.Build<TutoElement>($"step{phases}", template, Object);
        element.order = phases++;
        if (objectName is not null)
            element.spot_position = objectName;
        return element;
    }
}
