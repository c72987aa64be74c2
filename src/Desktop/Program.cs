Console.WriteLine("Nothing to see yet.");
