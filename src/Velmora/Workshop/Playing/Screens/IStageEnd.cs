using Velmora.UI;

namespace Velmora.Workshop;

/// <summary>Tells what has become of a stage, and ends with it: from the next one nobody comes back to it.</summary>
interface IStageEnd : IScreen;
