/*
 * Keeps one entry per id, which InitCaptureTime creates when needed and gives a start time, and to
 * which EndCaptureTime adds the seconds since then. Ending an unknown id does nothing.
 */
namespace Kettlorum.Game.Unused;

/// <summary>Measures loading times.</summary>
public sealed class LoadTimerLT : OnePerGame<LoadTimerLT>
{
    /// <summary>All measurements with the same id.</summary>
    public sealed class LoadTimerDTO(string id)
    {
        readonly List<float> time_assets_capture = [];
        double initCaptureTime;

        public string Id => id;
        public IReadOnlyList<float> Seconds => time_assets_capture;

        internal void Begin() => initCaptureTime = Time.Now;

        /// <summary>
        /// The start time isn't cleared. After a start at 10, ending at 12 and again at 15 adds 2
        /// and 5.
        /// </summary>
        internal void End() => time_assets_capture.Add((float)(Time.Now - initCaptureTime));
    }

    readonly List<LoadTimerDTO> elements = [];

    public IReadOnlyList<LoadTimerDTO> Elements => elements;

    public void InitCaptureTime(string id)
    {
        if (Find(id) is not { } element)
        {
            element = new(id);
            elements.Add(element);
        }
        element.Begin();
    }

    public void EndCaptureTime(string id) => Find(id)?.End();

    LoadTimerDTO? Find(string id) => elements.Find(element => element.Id == id);
}
