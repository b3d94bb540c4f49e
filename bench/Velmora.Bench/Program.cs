using System.Globalization;
using Velmora.Bench;
using Velmora.Engine.Desktop;

CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;

// The game starts itself in this way to show notifications after it has closed.
if (args is [LateMessages.Word, var file])
    return LateMessages.Wait(file);

Machine.IsShared = args.Contains(Attempt.Quick);
return args is [Attempt.Alone, var measurement, ..]
    ? Attempt.Measure(Type.GetType(measurement)!)
    : Measurements.Run([.. args.Where(word => word != Attempt.Quick)]);
