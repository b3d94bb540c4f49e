using Velmora.UI;

namespace Velmora.Workshop;

/// <summary>A screen that shows the result of a stage. It isn't opened again after the next stage.</summary>
interface IStageEnd : IScreen;
