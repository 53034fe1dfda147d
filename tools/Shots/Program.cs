Console.WriteLine("No shots yet");
